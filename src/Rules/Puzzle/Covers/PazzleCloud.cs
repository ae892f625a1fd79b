using System.Numerics;
using Vivevu.Rules.Physics;

namespace Vivevu.Rules.Puzzle;

/// <summary>A cloud in the field. It locks the pieces behind it, and swallows a shot that hits its body.</summary>
public sealed class PazzleCloud(Vector2 position, float scale)
{
    private static readonly Vector2 reach = new(1.25f, 1.52f);

    // Softer than it looks: a shot may brush its edge.
    private static readonly Vector2 core = new(0.75f, 0.55f);

    /// <summary>Its middle in the field; it doesn't move with the board.</summary>
    public Vector2 Position { get; internal set; } = position;

    public bool Covers(Vector2 place)
    {
        var away = Vector2.Abs(place - Position);
        return away.X <= reach.X * scale && away.Y <= reach.Y * scale;
    }

    /// <summary>What a shot can hit, with its place relative to the board.</summary>
    internal BoxSolid BodyOn(Vector2 board) => new(Position - board, core * scale, (int)FieldLayer.Pazzle0, this);

    /// <summary>Where a shot from this place pushes it: away, but never down.</summary>
    internal CloudPush PushFrom(Vector2 shot)
    {
        var right = Vector2.Distance(shot, Position + new Vector2(reach.X * scale, 0));
        var left = Vector2.Distance(shot, Position - new Vector2(reach.X * scale, 0));
        var up = Vector2.Distance(shot, Position + new Vector2(0, reach.Y * scale));
        return right >= left && right >= up ? CloudPush.Right : left >= up ? CloudPush.Left : CloudPush.Up;
    }
}
