namespace Vivevu.Rules.Tables;

/// <summary>
/// A tree of missions on three lines: 0 is the upper branch, 1 the trunk, 2 the lower branch.
/// A branch leaves the trunk at the position where it begins.
/// </summary>
public sealed class MissionTreeMap
{
    public const int UpperBranch = 0;
    public const int Trunk = 1;
    public const int LowerBranch = 2;

    public IReadOnlyList<Line> list { get; init; } = [];

    /// <summary>The grid that the tree is drawn in, row by row from the top; a point below 0 is an empty cell.</summary>
    public IReadOnlyList<Map> map { get; init; } = [];

    public IReadOnlyList<Line> mapTree => list;

    public Node? GetData(int line, int pos) => pos >= 0 && pos < GetLineLength(line) ? list[line].nodes[pos] : null;

    public int GetLineLength(int line) => line >= 0 && line < list.Count ? list[line].nodes.Count : 0;

    public sealed record Line(IReadOnlyList<Node> nodes);

    /// <param name="index">The node's mission; below 1 there is none, and no node to be seen.</param>
    public sealed record Node(int index, bool isNodeNext, bool isNodeUp, bool isNodeDown);

    public sealed record Map(IReadOnlyList<Point> lineX);

    public readonly record struct Point(int line, int pos);
}
