/*
 * Extends the unit card with a large picture of the unit and a captioned skin image; setBubbleInfo
 * lets the base card take the unit first and then passes the same unit to the picture.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit's card in the older menu.</summary>
public sealed class UnitMenuInfoControl : UnitCard
{
    private readonly UnitMainImage unitImage;

    public UnitMenuInfoControl()
    {
        unitImage = Head.Add(new UnitMainImage { Anchor = Corner.Bottom, Position = new(0, 14), Scale = new(0.72f) });
        Head.Add(new UnitSkinImage().At(540, 50)).setImage(false);
        Head.Add(new Label("着せかえ", TextStyles.Note).At(540, 98));
    }

    public override void setBubbleInfo(UnitBubbleData unit)
    {
        base.setBubbleInfo(unit);
        unitImage.setImage(unit);
    }
}
