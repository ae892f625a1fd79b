namespace Vivevu.Engine;

/// <summary>Four corners, in the order in which the painter takes them.</summary>
internal readonly record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight)
{
    public static implicit operator Quad(Box box)
        => new(box.Min, new(box.Left, box.Top), box.Max, new(box.Right, box.Bottom));
}
