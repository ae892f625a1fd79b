using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>A line of the rate lists, with the chance at its right end.</summary>
public abstract class GachaRateRow : Sprite
{
    private const float Margin = 24;

    protected GachaRateRow(string rate)
        : base("slot")
    {
        Size = new(GachaMenuPickup.RowWidth, 58);
        Add(new Label(rate, TextStyles.Number) { Anchor = Corner.Right, Pivot = Corner.Right, Position = new(-Margin, 0) });
    }

    protected void AddName(string name)
        => Add(new Label(name, TextStyles.Body) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(Margin, 0) });
}

/// <summary>The chance of one unit.</summary>
public sealed class GachaPickupNormalItem : GachaRateRow
{
    public GachaPickupNormalItem(UnitRate rate)
        : base(rate.Rate)
    {
        AddName($"{rate.Unit.CharacterName}　{rate.Unit.Title}");
        Add(new Chip("UP", Palette.Red) { Anchor = Corner.Right, Position = new(-190, 0), IsActive = rate.IsPickup });
    }
}

/// <summary>The chance of a whole rarity.</summary>
public sealed class GachaPickupSumRareItem : GachaRateRow
{
    public GachaPickupSumRareItem(RarityRate rate)
        : base(rate.Rate)
        => Add(new GachaPickupRareItem(rate.Rarity));
}

/// <summary>The chance of one gift.</summary>
public sealed class GachaPickupGiftItem : GachaRateRow
{
    public GachaPickupGiftItem(GiftRate rate)
        : base(rate.Rate)
        => AddName(PresentIconUtil.GetName(rate.Type, rate.Id, 1));
}
