using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Chains lock what lies on and behind them, until a shot has come to rest beside each of their keyholes.</summary>
internal sealed class ChainLines(PazzleArray board, PazzleManager stage)
{
    private const float BreakTime = 0.5f;

    // Places in the ring round a cell.
    private const int UpLeft = 0;
    private const int UpRight = 1;
    private const int DownLeft = 4;
    private const int DownRight = 5;

    private readonly List<Point> ring = [];

    public List<PazzleChainMain> Lines { get; } = [];

    /// <summary>Lays the chains of a stage; cells that are empty get a piece that only the chain holds.</summary>
    public void InitChain(PazzleStageData data)
    {
        var keyholes = new List<Point>();

        for (var y = 0; y < data.chain.Count; y++)
        {
            for (var x = 0; x < data.chain[y].length; x++)
            {
                var type = PazzleChainKeys.TypeOf(data.chain[y].chains[x]);

                if (type >= ChainMainType.ChainLockHorizontal)
                    keyholes.Add(new Point(x, y));

                // A keyhole at the beginning of its line stands for the chain too.
                if ((type == ChainMainType.ChainLockHorizontal && x == 0) || (type > ChainMainType.ChainLockHorizontal && y == 0))
                    type -= ChainMainType.ChainLockHorizontal - ChainMainType.ChainHorizontal;

                if (type is > ChainMainType.Null and < ChainMainType.ChainLockHorizontal)
                    Lay(new PazzleChainMain(type, Cells(type, new Point(x, y), data.chain[y].length)));
            }
        }

        foreach (var cell in keyholes)
            board[cell]?.isChainLock = true;

        foreach (var line in Lines)
            line.HadKeyhole = HasKeyhole(line);
    }

    public IEnumerator IECheckChain_Lock()
    {
        // A keyhole can fall with its bubble, and then nobody could open the chain any more.
        if (Lines.Exists(line => line.HadKeyhole && !HasKeyhole(line)))
        {
            yield return IECheckBreakChain();

            // It may have held something.
            yield return board.IESettle();
            yield return board.IEJudgePosition();
        }

        foreach (var piece in board.FromAbove())
            piece.lock_chain = IsLocked(piece.pos!.Value);
    }

    /// <summary>Breaks every chain that has no keyhole left.</summary>
    public IEnumerator IECheckBreakChain()
    {
        foreach (var line in Lines.ToArray())
        {
            if (HasKeyhole(line) || !Lines.Remove(line))
                continue;

            var held = line.Cells.Select(cell => board[cell]).OfType<PazzleBubble>().ToList();

            foreach (var piece in held.Where(piece => piece.Type != BubbleType.Chain))
                piece.isChain = --piece.chain_count > 0;

            stage.Sound("ST_GIMM05");
            yield return BreakTime;

            foreach (var piece in held.Where(piece => piece.Type == BubbleType.Chain && --piece.chain_count <= 0))
                yield return board.IEBreak(piece);
        }
    }

    public IEnumerator IEChainLockBreak(int x, int y)
    {
        if (board[x, y] is { isChainLock: true } piece)
            Open(piece);

        yield return IECheckBreakChain();
    }

    public void Open(PazzleBubble piece)
    {
        piece.isChainLock = false;
        stage.Sound("ST_GIMM12");
    }

    private bool IsLocked(Point cell)
    {
        foreach (var line in Lines)
        {
            if (line.Locks(cell))
                return true;
        }

        return false;
    }

    private bool HasKeyhole(PazzleChainMain line) => line.Cells.Any(cell => board[cell] is { isChainLock: true });

    private void Lay(PazzleChainMain line)
    {
        Lines.Add(line);

        foreach (var (x, y) in line.Cells)
        {
            if (board[x, y] is { } piece)
            {
                piece.isChain = true;
                piece.chain_count++;
            }
            else
            {
                board.Put(BubbleType.Chain, x, y);
            }
        }
    }

    private List<Point> Cells(ChainMainType type, Point start, int length) => type switch
    {
        ChainMainType.ChainHorizontal
            => [.. Enumerable.Range(0, Math.Min(length, board.RowLength(start.y))).Select(x => new Point(x, start.y))],
        ChainMainType.ChainLeftDown => [start, .. Walk(start, UpRight), .. Walk(start, DownLeft)],
        _ => [start, .. Walk(start, UpLeft), .. Walk(start, DownRight)],
    };

    // From cell to cell until a wall or the ceiling is reached.
    private IEnumerable<Point> Walk(Point cell, int side)
    {
        while (true)
        {
            BoardGeometry.Ring(cell.x, cell.y, 1, ring);
            cell = ring[side];

            if (cell.y < 0 || cell.x < 0 || cell.x >= board.RowLength(cell.y))
                yield break;

            yield return cell;
        }
    }
}
