using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A golden handle in a dark groove. When there is nothing to scroll, it is gone.</summary>
public sealed class GameScrollbar : Scrollbar
{
    private const float Thickness = 9;

    // A finger needs more than the groove.
    private const float Reach = 8;

    public GameScrollbar(float length, bool isVertical = true)
    {
        IsVertical = isVertical;
        Size = isVertical ? new(Thickness, length) : new(length, Thickness);
        Add(new Sprite("scroll_bar") { FillsParent = true, Tint = Palette.Dusk });
        Handle = new Sprite("scroll_bar") { Size = new(Thickness), Tint = Palette.Gold };

        // The handle finds its place in the first frame.
        Alpha = 0;
    }

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);
        IsTouchable = Part < 1 && View is not { IsActive: false };
        Alpha = IsTouchable ? 1 : 0;
    }

    protected override bool Covers(Vector2 place) => Rect.Grow(Reach).Contains(place);
}
