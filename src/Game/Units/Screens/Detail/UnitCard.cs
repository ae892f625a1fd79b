using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A unit in a popup: a place for its picture, a button that makes it the partner, and its facts below them.</summary>
public abstract class UnitCard : Column
{
    private const float Gap = 10;

    private readonly UnitFacts facts;

    protected UnitCard()
    {
        Spacing = Gap;
        Head = Add(new Node { Size = new(ColumnPopup.BodyWidth, 350) });
        Head.Add(new RoundButton("icon_heart", "お供", setFavorite) { Name = "favorite", Order = 1 }.At(56, 60));
        facts = Add(new UnitFacts(hasStars: true) { Spacing = Gap });
    }

    /// <summary>Holds the picture and the buttons beside it.</summary>
    protected Node Head { get; }

    protected UnitBubbleData? nowUnit { get; private set; }

    public virtual void setBubbleInfo(UnitBubbleData unit)
    {
        nowUnit = unit;
        facts.Show(unit);
    }

    public void setFavorite()
    {
        UnitInfoControl.instance?.setBubbleInfo(nowUnit);
        UnitInfoControl.instance?.setLike();
    }

    protected override void OnEnabled()
    {
        if ((UnitListControl.ShownUnit ?? UnitResources.instance?.getUserLikeUnitData()) is { } unit)
            setBubbleInfo(unit);

        base.OnEnabled();
    }
}
