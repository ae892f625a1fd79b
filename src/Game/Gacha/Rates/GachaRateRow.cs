using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The plain lines of the rate lists.</summary>
public static class GachaRateRow
{
    private const float Margin = 24;

    /// <summary>The stars over the units of one rarity.</summary>
    public static Node Header(int rarity) => new() { Size = new(GachaMenuPickup.RowWidth, 48), Children = [Stars(rarity)] };

    public static Node OfUnit(UnitRate rate)
    {
        var row = WithRate(rate.Rate);
        var name = $"{rate.Unit.CharacterName}　{rate.Unit.Title}";

        row.Add(new Label(name, TextStyles.Body) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(Margin, 0) });

        if (rate.IsPickup)
            row.Add(new Chip("UP", Palette.Red) { Anchor = Corner.Right, Position = new(-190, 0) });

        return row;
    }

    public static Node OfRarity(RarityRate rate)
    {
        var row = WithRate(rate.Rate);
        row.Add(Stars(rate.Rarity));
        return row;
    }

    private static Sprite WithRate(string rate) => new("slot")
    {
        Size = new(GachaMenuPickup.RowWidth, 58),
        Children = [new Label(rate, TextStyles.Number) { Anchor = Corner.Right, Pivot = Corner.Right, Position = new(-Margin, 0) }],
    };

    private static TiledImage Stars(int rarity)
        => new("icon_star") { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(Margin - 4, 0), Size = new(38), tileCountX = rarity };
}
