using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a view: a trigger area that takes the view's rectangle each time it appears.</summary>
public sealed class UITriggerSizeFitter : Node
{
    /// <summary>Whether two triggers that are switched on meet on the screen.</summary>
    public bool Overlaps(UITriggerSizeFitter other)
        => IsLive && other.IsLive && UIHelper.GetScreenRect(this).Intersect(UIHelper.GetScreenRect(other)).Size is { X: > 0, Y: > 0 };

    protected override void OnEnabled()
    {
        Anchor = Parent!.Pivot;
        Size = Parent.Size;
        Position = Parent.Rect.Centre;
    }
}
