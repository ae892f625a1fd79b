using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Between places on the screen, as the pointer reports them, and places in a view.</summary>
public static class UIHelper
{
    /// <summary>Whether anything at this place would catch a touch.</summary>
    public static bool IsTouchUI(Vector2 posScreen, Input input) => input.FindAt(posScreen) is not null;

    /// <summary>The place in the units of a view, seen from its pivot.</summary>
    public static Vector2 ScreenToCanvasPosition(Vector2 posScreen, Node target) => target.ToLocal(posScreen);

    /// <summary>The rectangle that an upright view covers on the screen.</summary>
    public static Box GetScreenRect(Node target)
    {
        var (first, second) = (target.ToWorld(target.Rect.Min), target.ToWorld(target.Rect.Max));
        return Box.FromCorners(Vector2.Min(first, second), Vector2.Max(first, second));
    }
}
