/*
 * Draws one reward as a panel with icon, name, rarity and count. The constructor builds the parts
 * empty, and SetParmater fills them all, so an icon can be used again for another item.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>One kind of item from an exchange: skill materials on gold, level materials on jade.</summary>
public sealed class PopupUnitExchangeResultIcon : Sprite
{
    public static readonly Vector2 UsualSize = new(296, 104);

    private readonly Sprite itemIconImg;
    private readonly Label name;
    private readonly Label itemNum;
    private readonly Node rarity;
    private readonly Label rarityNum;

    public PopupUnitExchangeResultIcon()
    {
        Size = UsualSize;
        // Made ahead of the others because it sits inside the rarity sprite, not directly on the
        // panel.
        rarityNum = Placing.Text("", TextStyles.NoteOutlined, 32, 16, 30);
        Children =
        [
            new Sprite("slot") { Size = new(80) }.At(54, 51),
            itemIconImg = new Sprite { Size = new(66), Fit = Fit.Inside }.At(54, 51),
            name = Placing.Text("", TextStyles.NoteOutlined, 102, 34, 178),
            rarity = new Sprite("icon_rarity") { Size = new(30), Children = [rarityNum] }.At(116, 70),
            new Label("×", TextStyles.NoteOutlined).At(212, 71),
            itemNum = Placing.Text("", TextStyles.BodyOutlined, 226, 70, 54),
        ];
    }

    public void SetParmater(PresentType type, int id, int count)
    {
        var stars = ItemResources.GetItemRarity(PresentIconUtil.PresentToItemType(type), id);
        // An item counts as skill material if its exp_skill is above 0. An id missing from the
        // table gives null, which compares as false, so it gets the jade panel.
        var isForSkill = type == PresentType.ItemUnit && LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.exp_skill > 0;

        Source = isForSkill ? "panel_gold" : "panel_jade";
        PresentIconUtil.SetSprite(itemIconImg, type, id);
        name.Text = PresentIconUtil.GetName(type, id, 1);
        itemNum.Text = $"{count}";
        // With 0 stars the rarity mark is hidden together with its number.
        rarity.IsActive = stars > 0;
        rarityNum.Text = $"{stars}";
    }
}
