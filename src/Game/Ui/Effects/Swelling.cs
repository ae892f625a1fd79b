using Vivevu.Engine;

namespace Vivevu.Ui;

public static class Swelling
{
    /// <summary>Grows by a share of its plain size and shrinks back, to catch the eye.</summary>
    public static Tween Swell(this Node node, float by, float seconds, Easing? ease = null)
        => node.Change(seconds, share => node.Scale = new Vector2(1 + (by * Ease.Wave(share))), ease);
}
