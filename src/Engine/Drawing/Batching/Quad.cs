using System.Runtime.Intrinsics;

namespace Vivevu.Engine;

/// <summary>Four corners, in the order in which the painter takes them.</summary>
internal readonly record struct Quad(Vector2 BottomLeft, Vector2 TopLeft, Vector2 TopRight, Vector2 BottomRight)
{
    public Vector128<float> Xs => Vector128.Create(BottomLeft.X, TopLeft.X, TopRight.X, BottomRight.X);

    public Vector128<float> Ys => Vector128.Create(BottomLeft.Y, TopLeft.Y, TopRight.Y, BottomRight.Y);

    public static implicit operator Quad(Box box)
        => new(box.Min, new(box.Left, box.Top), box.Max, new(box.Right, box.Bottom));
}
