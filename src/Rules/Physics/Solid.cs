using System.Numerics;

namespace Vivevu.Rules.Physics;

/// <summary>Something that a moving circle can meet. Layers are bits that a sweep's mask chooses from.</summary>
public abstract class Solid(int layer, object? owner = null)
{
    public int Layer { get; set; } = layer;

    /// <summary>What stands behind the shape, for whoever reads the hit.</summary>
    public object? Owner { get; } = owner;

    /// <summary>How far a circle travels until it touches this shape, or null if it never does.</summary>
    public abstract float? Meet(Vector2 from, Vector2 direction, float radius, out Vector2 normal);
}

/// <summary>A round solid, such as a piece on a board.</summary>
public sealed class RoundSolid(Vector2 center, float size, int layer, object? owner = null) : Solid(layer, owner)
{
    public Vector2 Center { get; set; } = center;

    public float Radius { get; set; } = size;

    public override float? Meet(Vector2 from, Vector2 direction, float radius, out Vector2 normal)
    {
        normal = default;
        var away = from - Center;
        var reach = radius + Radius;
        var closing = -Vector2.Dot(away, direction);

        // A circle that already leaves the shape never meets it, even if the two still overlap.
        if (closing <= 0)
            return null;

        var inside = away.LengthSquared() - reach * reach;
        var depth = closing * closing - inside;

        if (depth < 0)
            return null;

        var distance = inside <= 0 ? 0 : closing - MathF.Sqrt(depth);
        normal = Vector2.Normalize(away + direction * distance);
        return distance;
    }
}

/// <summary>An endless straight wall: a point on its face, and the way that the face looks.</summary>
public sealed class WallSolid(Vector2 point, Vector2 facing, int layer, object? owner = null) : Solid(layer, owner)
{
    public Vector2 Point { get; set; } = point;

    public override float? Meet(Vector2 from, Vector2 direction, float radius, out Vector2 normal)
    {
        normal = facing;
        var closing = -Vector2.Dot(direction, facing);

        if (closing <= 0)
            return null;

        var gap = Vector2.Dot(from - Point, facing) - radius;
        return Math.Max(0, gap / closing);
    }
}

/// <summary>A box with upright sides and round corners as wide as the circle that meets it.</summary>
public sealed class BoxSolid(Vector2 center, Vector2 half, int layer, object? owner = null) : Solid(layer, owner)
{
    public Vector2 Center { get; set; } = center;

    public override float? Meet(Vector2 from, Vector2 direction, float radius, out Vector2 normal)
    {
        normal = default;
        var start = from - Center;
        float? nearest = null;

        for (var axis = 0; axis < 2; axis++)
        {
            var along = direction[axis];

            if (along == 0)
                continue;

            var side = -MathF.Sign(along);
            var distance = (side * (half[axis] + radius) - start[axis]) / along;
            var across = start[1 - axis] + direction[1 - axis] * distance;

            if (distance < 0 || Math.Abs(across) > half[1 - axis] || distance >= nearest)
                continue;

            nearest = distance;
            normal = axis == 0 ? new Vector2(side, 0) : new Vector2(0, side);
        }

        for (var corner = 0; corner < 4; corner++)
        {
            var place = Center + new Vector2(corner % 2 == 0 ? half.X : -half.X, corner < 2 ? half.Y : -half.Y);
            var round = new RoundSolid(place, 0, Layer);

            if (round.Meet(from, direction, radius, out var away) is not { } distance || distance >= nearest)
                continue;

            nearest = distance;
            normal = away;
        }

        return nearest;
    }
}
