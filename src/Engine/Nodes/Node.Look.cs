namespace Vivevu.Engine;

/// <summary>How a node and what is below it come onto the screen.</summary>
public partial class Node
{
    private string? reportedPicture;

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

    /// <summary>The name of a picture that the node wants to show now and that no set has.</summary>
    private protected virtual string? MissingPicture() => null;

    /// <summary>Runs with each frame's logic, not its drawing, so that a game without a window finds the same faults.</summary>
    private void CheckPicture()
    {
        if (MissingPicture() is not { } missing || missing == reportedPicture)
            return;

        // What is faded out may still be waiting for its picture.
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.Alpha <= 0)
                return;
        }

        reportedPicture = missing;
        Faults.Unknown("picture", missing);
    }
}
