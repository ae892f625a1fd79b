using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Finds what no longer hangs on the top row or on a fixed piece, and drops it.</summary>
internal sealed class BoardFall(PazzleArray board)
{
    private readonly List<PazzleBubble> fallResult = [];
    private readonly List<Point> fallStack = [];
    private readonly HashSet<Point> queued = [];
    private readonly List<Point> near = [];

    // Pieces that an earlier search of the same judgement has reached: whatever touches them is held too.
    private readonly HashSet<PazzleBubble> fall_Checked = [];

    /// <summary>The whole group of a piece if nothing holds it, else an empty list; valid until the next search.</summary>
    public List<PazzleBubble>? GetFallBubbles(int x, int y)
    {
        if (board[x, y] is null)
            return null;

        fallResult.Clear();
        fallStack.Clear();
        queued.Clear();
        fallStack.Add(new Point(x, y));
        queued.Add(new Point(x, y));

        for (var i = 0; i < fallStack.Count; i++)
        {
            if (board[fallStack[i]] is not { } piece)
                continue;

            var isHeld = !fall_Checked.Add(piece) || piece.posY == 0 || piece is { isTrap: true, isNoFallTrap: true };

            if (isHeld)
            {
                fallResult.Clear();
                return fallResult;
            }

            fallResult.Add(piece);
            BoardGeometry.Ring(piece.posX, piece.posY, 1, near);

            foreach (var cell in near)
            {
                if (queued.Add(cell))
                    fallStack.Add(cell);
            }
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
