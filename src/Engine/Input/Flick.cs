namespace Vivevu.Engine;

/// <summary>A quick stroke along one axis.</summary>
public static class Flick
{
    public const float Time = 0.5f;

    /// <summary>The part of the screen's width that a stroke must cross.</summary>
    public const float Reach = 0.25f;

    /// <summary>The direction in which a stroke went furthest, or none if it is not longer than <paramref name="reach"/>.</summary>
    public static Vector2? DirectionOf(Vector2 stroke, float reach)
    {
        if (Math.Abs(stroke.Y) < Math.Abs(stroke.X))
            return Math.Abs(stroke.X) > reach ? new Vector2(Math.Sign(stroke.X), 0) : null;

        return Math.Abs(stroke.Y) > reach ? new Vector2(0, Math.Sign(stroke.Y)) : null;
    }
}
