namespace Vivevu.Engine;

/// <summary>A node that hides whatever of its children reaches beyond its rectangle.</summary>
public class ClipFrame : Node
{
    protected override bool ShowsChildrenAt(Vector2 place) => Rect.Contains(place);

    protected override void DrawAll(Canvas canvas)
    {
        var old = canvas.BeginClip(Rect);
        base.DrawAll(canvas);
        canvas.EndClip(old);
    }
}
