using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>The packs of coins, one below the other. Without any it is hidden.</summary>
public sealed class BuyItemList() : ScrollColumn(ColumnPopup.BodyWidth, maxHeight: 720)
{
    public void SetItems(IReadOnlyList<ProductData> packs, Action<ProductData> chosen)
    {
        IsActive = packs.Count > 0;
        Show(packs.Select(pack => new BuyItemButton(pack, () => chosen(pack))));
    }
}
