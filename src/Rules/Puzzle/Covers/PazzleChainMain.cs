namespace Vivevu.Rules.Puzzle;

/// <summary>One chain across the board. It never moves; it is whole, or gone.</summary>
public sealed class PazzleChainMain(ChainMainType chainmainType, IReadOnlyList<Point> cells)
{
    public ChainMainType chainmainType { get; } = chainmainType;

    public IReadOnlyList<Point> Cells { get; } = cells;

    /// <summary>It was closed with keyholes; others break as soon as any chain is tested.</summary>
    internal bool HadKeyhole { get; set; }

    /// <summary>Whether a cell lies on the chain or behind it: above a level one, on the upper side of a slanting one.</summary>
    public bool Locks(Point cell)
    {
        if (chainmainType == ChainMainType.ChainHorizontal)
            return cell.y <= Cells[0].y;

        foreach (var link in Cells)
        {
            if (link.y == cell.y)
                return chainmainType == ChainMainType.ChainLeftDown ? cell.x <= link.x : cell.x >= link.x;
        }

        return false;
    }
}
