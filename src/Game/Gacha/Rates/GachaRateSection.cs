using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>One list of the rates under its heading. It is hidden while it has no rows.</summary>
public abstract class GachaRateSection<TRate> : Column
{
    private readonly string heading;

    protected GachaRateSection(string heading)
        => (this.heading, Size, FitsHeight, Spacing) = (heading, new(GachaMenuPickup.RowWidth, 0), true, 6);

    public void Setup(TRate[] rates)
    {
        DestroyChildren();
        IsActive = rates.Length > 0;
        Add(new Node { Size = new(Size.X, 72), Children = [new Chip(heading, fontSize: TextStyles.Body.Size) { Position = new(0, -8) }] });

        foreach (var row in RowsOf(rates))
            Add(row);

        Arrange();
    }

    protected abstract IEnumerable<Node> RowsOf(TRate[] rates);
}

/// <summary>The featured units.</summary>
public sealed class GachaPickupLayout(string heading) : GachaRateSection<UnitRate>(heading)
{
    protected override IEnumerable<Node> RowsOf(UnitRate[] rates) => rates.Select(rate => new GachaPickupItem(rate));
}

/// <summary>Each unit's chance; the stars of a rarity stand over its units.</summary>
public sealed class GachaPickupNormalLayout(string heading) : GachaRateSection<UnitRate>(heading)
{
    protected override IEnumerable<Node> RowsOf(UnitRate[] rates) => rates
        .GroupBy(rate => rate.Unit.rare)
        .SelectMany(group => group.Select(Node (rate) => new GachaPickupNormalItem(rate)).Prepend(new GachaPickupRareItem(group.Key)));
}

/// <summary>The sums by rarity.</summary>
public sealed class GachaPickupSumRareLayout(string heading) : GachaRateSection<RarityRate>(heading)
{
    protected override IEnumerable<Node> RowsOf(RarityRate[] rates) => rates.Select(rate => new GachaPickupSumRareItem(rate));
}

/// <summary>The gifts that come with ten draws.</summary>
public sealed class GachaPickupGiftLayout(string heading) : GachaRateSection<GiftRate>(heading)
{
    protected override IEnumerable<Node> RowsOf(GiftRate[] rates) => rates.Select(rate => new GachaPickupGiftItem(rate));
}
