using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>A cell of the inventory. A tap shows what its item is.</summary>
[Template("Prefab/Gokuraku/ItemList/ItemBackElement")]
public sealed class ItemBackElement() : ItemCell(new(134, 164), hasName: true)
{
    // The garden's water never runs out.
    private static readonly ShopItem water = new(ItemResources.Type.Goldfish, 1);

    /// <summary>Shows an item, or stays an empty cell.</summary>
    public void Show(ItemResources.Data? held)
    {
        if (held is null)
        {
            (IsTouchable, Alpha) = (false, 0.35f);
            return;
        }

        var item = new ShopItem(held.type, held.id);
        Show(PresentType.ItemPazzle + (int)held.type, held.id);
        Clicked = item.OpenDetail;


        // At the top, since an item's lower corner tells its size.
        Add(new CountTag(item == water ? "x ∞" : $"x {held.num:N0}") { Name = "Number", Anchor = Corner.TopRight, Position = new(-3, -12) });
    }
}
