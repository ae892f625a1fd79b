/*
 * Searches outward from the landed bubble for touching pieces of its colour and, if there are
 * enough, bursts them wave by wave. IEJudgeConnect starts at board.lastSet and hands a copy of the
 * group to IEBurst. Rainbows beside a burst piece take its colour and are queued in rainbow_list,
 * and each queued cell is then judged as if it were the shot that had landed.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Finds groups of one colour and bursts them in waves that run outward from the landed bubble.</summary>
internal sealed class BoardMatch(PazzleArray board, PazzleManager stage)
{
    private readonly List<PazzleBubble> connectResult = [];
    private readonly CellQueue connectStack = new(board);
    private readonly List<Point> rainbow_list = [];

    /// <summary>The group that a piece belongs to, itself first, then ring by ring; valid until the next search.</summary>
    public List<PazzleBubble>? GetConnectBubbles(int x, int y)
    {
        if (board[x, y] is not { } start)
            return null;

        connectResult.Clear();
        connectStack.Restart(new Point(x, y));

        while (connectStack.TryTake(out var cell))
        {
            // Neighbours are queued only from pieces that match, so the search stops at other
            // colours. A start that cannot match gives an empty list, while an empty cell gives
            // null.
            if (board[cell] is not { CanMatch: true } piece || piece.color != start.color)
                continue;

            connectResult.Add(piece);
            connectStack.AddNeighbours(cell);
        }

        return connectResult;
    }

    public IEnumerator IEJudgeConnect()
    {
        if (board.lastSet is not { } landed || GetConnectBubbles(landed.posX, landed.posY) is not { } found)
            yield break;

        if (found.Count >= Const.match)
        {
            board.destroy_lastset = true;
            // Copied because the burst spans many steps and the next search overwrites
            // connectResult.
            yield return IEBurst([.. found]);
        }

        // A rainbow that took the colour may have made a new group.
        while (rainbow_list.Count > 0)
        {
            // Taken off before the nested call, which works on the same list and may empty it.
            var cell = rainbow_list[0];
            rainbow_list.RemoveAt(0);

            if (board[cell] is not { } changed)
                continue;

            board.lastSet = changed;
            yield return IEJudgeConnect();
        }
    }

    /// <summary>
    /// Example: B and C touch the landed A, and D touches only C. The waves are A, then B and C,
    /// then D, with rings 0, 1 and 2 and one combo count each.
    /// </summary>
    private IEnumerator IEBurst(List<PazzleBubble> group)
    {
        var wave = new List<PazzleBubble> { group[0] };
        var ring = 0;

        for (var next = 1; wave.Count > 0; ring++)
        {
            stage.player.CountCombo();
            // Cells are noted before the pieces leave the board, for the next wave is found by
            // them.
            var burst = wave.ConvertAll(piece => piece.pos!.Value);

            foreach (var piece in wave)
                yield return IEBurst(piece, ring);

            wave.Clear();

            // Relies on the group's ring by ring order. The first piece is taken without a test,
            // so every wave moves on and the loop ends.
            while (next < group.Count && (wave.Count == 0 || burst.Exists(cell => Touches(cell, group[next]))))
                wave.Add(group[next++]);

            yield return Const.waitForConnect;
        }
    }

    private IEnumerator IEBurst(PazzleBubble piece, int ring)
    {
        var rainbows = new List<PazzleBubble>();
        // Must run while the piece is still in its cell, before Empty.
        board.CheckNearBubbleId(piece.posX, piece.posY, rainbows);

        // Keys and snakes that are matched count here and once more when they break.
        if (piece.isKeyBubble)
            stage.player.AddKey();

        if (piece.isSnake)
            stage.rule.AddSnakeNum(Const.SnakeTurns);

        var colour = piece.color;
        stage.scene.OnWave(piece, ring);
        board.Empty(piece);
        // Started on the clock and not awaited, so the pieces of a wave burst side by side.
        stage.clock.Start(piece.IEOnBreakBubble(BreakEffect.Burst, score: true, gimmickEffect: true));

        foreach (var rainbow in rainbows)
        {
            rainbow_list.Add(rainbow.pos!.Value);
            stage.clock.Start(rainbow.IERainbowEffect(colour));
        }

        yield return board.IEBreakFulcrum();
    }

    private bool Touches(Point cell, PazzleBubble piece)
    {
        board.GetNearPoints_Update(cell.x, cell.y, 1);
        return board.NearPointList.Contains(piece.pos!.Value);
    }
}
