namespace Vivevu.Engine;

/// <summary>How a node and what is below it come onto the screen.</summary>
public partial class Node
{
    /// <summary>The node's own colour; white leaves a picture as it is.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Opacity from 0 to 1, for the node and all below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>What a player can read on this node itself, if anything.</summary>
    public virtual string? Words => null;

    /// <summary>Draws the node, then its children. Override it to wrap all of them, as a clipping frame does.</summary>
    protected virtual void DrawAll(Canvas canvas)
    {
        Draw(canvas);
        DrawChildren(canvas);
    }

    protected void DrawChildren(Canvas canvas)
    {
        var place = canvas.Place;
        var alpha = canvas.Alpha;
        var inOrder = children.InDrawOrder();

        for (var i = 0; i < inOrder.Count; i++)
            inOrder[i].DrawOn(canvas, place, alpha);
    }

    internal void DrawOn(Canvas canvas, in Matrix3x2 parentPlace, float parentAlpha)
    {
        var alpha = parentAlpha * Alpha;

        if (!isActive || alpha <= 0)
            return;

        canvas.Place = LocalMatrix * parentPlace;
        canvas.Alpha = alpha;
        DrawAll(canvas);
    }
}
