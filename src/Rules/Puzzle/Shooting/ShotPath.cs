using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The way of a shot, from wall to wall, and the cell that it will take. What the guide shows is what the shot flies.</summary>
public sealed class ShotPath
{
    private readonly List<Vector2> points = [];

    /// <summary>Start, turning points and end, in the field's units.</summary>
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>For each straight line, whether a side wall is touched at its end.</summary>
    public List<bool> Walls { get; } = [];

    public PathEnd End { get; internal set; }

    /// <summary>The piece that stops the shot; none for the ceiling.</summary>
    public PazzleBubble? Hit { get; internal set; }

    public Point? Cell { get; internal set; }

    /// <summary>The cloud that swallows the shot.</summary>
    public PazzleCloud? Cloud { get; internal set; }

    /// <summary>The pieces that a metal shot passes through, in order, each with the length of the way to it.</summary>
    public List<(PazzleBubble Piece, float Way)> Pierced { get; } = [];

    /// <summary>For each straight line of a metal shot, the hook or chain at its end, if it ends at one.</summary>
    public List<PazzleMetalTrigger?> MetalTriggers { get; } = [];

    internal void Start(Vector2 from)
    {
        points.Clear();
        points.Add(from);
        Walls.Clear();
        Pierced.Clear();
        MetalTriggers.Clear();
        End = PathEnd.Nowhere;
        Hit = null;
        Cell = null;
        Cloud = null;
    }

    internal void Add(Vector2 point, bool isWall)
    {
        points.Add(point);
        Walls.Add(isWall);
    }
}
