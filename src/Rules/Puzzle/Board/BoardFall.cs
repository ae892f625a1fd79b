using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Finds what no longer hangs on the top row or on a fixed piece, and drops it.</summary>
internal sealed class BoardFall(PazzleArray board)
{
    private readonly List<PazzleBubble> fallResult = [];
    private readonly CellQueue fallStack = new(board);

    // Pieces that an earlier search of the same judgement has reached: whatever touches them is held too.
    private readonly HashSet<PazzleBubble> fall_Checked = [];

    /// <summary>The whole group of a piece if nothing holds it, else an empty list; valid until the next search.</summary>
    public List<PazzleBubble>? GetFallBubbles(int x, int y)
    {
        if (board[x, y] is null)
            return null;

        fallResult.Clear();
        fallStack.Restart(new Point(x, y));

        while (fallStack.TryTake(out var cell))
        {
            if (board[cell] is not { } piece)
                continue;

            var isHeld = !fall_Checked.Add(piece) || piece.posY == 0 || piece is { isTrap: true, isNoFallTrap: true };

            if (isHeld)
            {
                fallResult.Clear();
                return fallResult;
            }

            fallResult.Add(piece);
            fallStack.AddNeighbours(cell);
        }

        return fallResult;
    }

    public IEnumerator IEJudgeFall()
    {
        fall_Checked.Clear();

        for (var y = board.RowCount - 1; y > 0; y--)
        {
            for (var x = 0; x < board.RowLength(y); x++)
            {
                if (GetFallBubbles(x, y) is not { Count: > 0 } loose)
                    continue;

                foreach (var piece in loose)
                    board.Drop(piece);
            }
        }

        fall_Checked.Clear();
        yield break;
    }
}
