/*
 * Shows the unit's large picture with a close button below it. The button, the back key and a tap
 * outside all close the popup, which destroys itself once closed.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The selected unit alone, in front of the night.</summary>
[Template("Unit_ZoomIn")]
public sealed class PopupUnitZoomIn : PopupBase
{
    public PopupUnitZoomIn()
    {
        ClosesOutside = true;
        var close = new GameButton("閉じる", ButtonTone.Cream, buttonClickCancel) { Size = new(300, 96), AnswersBack = true };
        Add(new UnitZoomInControl { Name = "paper" }).Add(close).Position = new(0, -520);
    }

    public void buttonClickCancel() => Close();

    /// <summary>
    /// The colour asked for is ignored, so the background is the night's whoever sets it.
    /// </summary>
    public override void SetFilterColor(Color color) => base.SetFilterColor(Palette.Night);

    protected override void OnClosed()
    {
        base.OnClosed();
        Destroy();
    }
}
