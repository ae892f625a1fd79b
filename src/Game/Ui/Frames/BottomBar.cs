using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The bar along the screen's lower edge. No tap passes through it.</summary>
public class BottomBar : Sprite
{
    public BottomBar(float height)
        : base("bar_bottom")
    {
        AnchorMin = Corner.BottomLeft;
        AnchorMax = Corner.BottomRight;
        Pivot = Corner.Bottom;
        SizeDelta = new(0, height);
        CatchesTouch = true;
    }
}
