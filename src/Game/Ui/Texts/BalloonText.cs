/*
 * Shows one of two balloons at the node's place: Open hides both, then fills and reveals the one
 * that suits the wanted corner, and Close hides both again.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A balloon that opens with what somebody says, its tip at one of four corners.</summary>
public sealed class BalloonText : Node
{
    private const float TipAtLeft = 0.28f;

    private readonly Balloon above;
    private readonly Balloon below;

    public BalloonText(float maxWidth = 420) => Children =
    [
        above = new Balloon("", maxWidth) { Pivot = Corner.Bottom, IsActive = false },
        below = new Balloon("", maxWidth, pointsUp: true) { Pivot = Corner.Top, IsActive = false },
    ];

    public enum Point
    {
        TopLeft,
        TopRight,
        BottomLeft,
        BottomRight,
    }

    public bool isOpen { get; private set; }

    public void Open(string txt, Point point)
    {
        // The corner names where the tip sits on the balloon, so a top corner takes the balloon
        // that hangs below: TopRight opens that one with its tip at 1 - 0.28 = 0.72.
        var balloon = point is Point.TopLeft or Point.TopRight ? below : above;
        Close();
        isOpen = balloon.IsActive = true;
        balloon.Text = txt;
        balloon.Tip = point is Point.TopLeft or Point.BottomLeft ? TipAtLeft : 1 - TipAtLeft;
        balloon.Scale = new Vector2(0.8f);
        balloon.ScaleTo(1, 0.25f, Ease.OutBack);
    }

    public void Close() => isOpen = above.IsActive = below.IsActive = false;
}
