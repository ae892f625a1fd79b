namespace Vivevu.Engine;

/// <summary>An upright rectangle; y goes up, so <see cref="Min"/> is its lower left corner.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Size)
{
    public Vector2 Max => Min + Size;

    public Vector2 Centre => Min + (Size / 2);

    public float Left => Min.X;

    public float Bottom => Min.Y;

    public float Right => Min.X + Size.X;

    public float Top => Min.Y + Size.Y;

    public static Box FromCorners(Vector2 min, Vector2 max) => new(min, max - min);

    public bool Contains(Vector2 point)
        => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    public Box Grow(float margin) => new(Min - new Vector2(margin), Size + new Vector2(margin * 2));

    /// <summary>The part that both share; empty if they don't meet.</summary>
    public Box Intersect(Box other)
    {
        var min = Vector2.Max(Min, other.Min);
        return new Box(min, Vector2.Max(Vector2.Min(Max, other.Max) - min, Vector2.Zero));
    }
}
