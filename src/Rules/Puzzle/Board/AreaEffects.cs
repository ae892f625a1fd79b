/*
 * Breaks the pieces around a bomb or along a lightning's row, and lets one such effect set off the
 * next. Each effect passes its cells to Strike, which breaks plain pieces at once but only
 * collects those that go off themselves. IEClose then sets these off one by one through
 * IEGimmickBreak, which can lead back into a bomb or lightning with a close of its own. Chains,
 * fulcrums and falls are judged after that.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Bombs and lightning: they strike many cells at once, and set off what else can go off there.</summary>
internal sealed class AreaEffects(PazzleArray board, PazzleManager stage)
{
    /// <summary>
    /// At 2 an air bomb reaches the 6 cells of the first ring and the 12 of the second.
    /// </summary>
    private const int AirBombLevel = 2;

    private readonly List<Point> ring = [];

    /// <summary>Breaks everything within so many steps of a cell. A skill's bomb takes the shot, any other the piece in the cell.</summary>
    public IEnumerator IEBomb(int x, int y, bool skill, int level)
    {
        var effect = skill ? BreakEffect.Skill : BreakEffect.Bomb;

        if ((skill ? board.lastSet : board[x, y]) is not { } bomb)
            yield break;

        // Marked here so that BoardTurn does not go on to match a shot that is gone.
        if (bomb == board.lastSet)
            board.destroy_lastset = true;

        board.Break(bomb, effect);
        yield return 0.1f;
        stage.player.CountCombo();

        // Local, unlike the shared ring: a nested bomb fills a list of its own while IEClose still
        // walks this one.
        var struck = new List<PazzleBubble>();

        for (var distance = 1; distance <= level; distance++)
        {
            BoardGeometry.Ring(x, y, distance, ring);

            foreach (var cell in ring)
                Strike(cell, effect, struck);
        }

        yield return IEClose(struck);
    }

    /// <summary>Empties the row of a lightning, but for hooks and gears.</summary>
    public IEnumerator IEGimmickLightning(int x, int y)
    {
        if (board[x, y] is not { } lightning)
            yield break;

        stage.player.CountCombo();

        if (!board.destroy_lastset && board.lastSet is { } shot)
        {
            board.destroy_lastset = true;
            board.Break(shot);
        }

        lightning.SetAnimatorTrigger(2);
        stage.Sound("ST_GIMM08");
        yield return 0.5f;

        // Looked up again, since the cell may have changed during the wait. The lightning must go
        // before its row is struck, or Strike would collect it and set it off anew.
        if (board[x, y] is { } spent)
            board.Break(spent, BreakEffect.Own);

        var struck = new List<PazzleBubble>();

        for (var column = 0; column < board.RowLength(y); column++)
            Strike(new Point(column, y), BreakEffect.Bomb, struck);

        yield return IEClose(struck);
    }

    /// <summary>Sets off a piece that an area effect has reached.</summary>
    public IEnumerator IEGimmickBreak(PazzleBubble gimmick)
    {
        // One that was reached twice goes off once.
        if (board[gimmick.pos!.Value] != gimmick)
            yield break;

        switch (gimmick.Type)
        {
            case BubbleType.Lightning:
                yield return IEGimmickLightning(gimmick.posX, gimmick.posY);
                break;

            case BubbleType.AirBomb:
                yield return IEAirBomb(gimmick);
                break;

            case BubbleType.Search:
                // Only a mark; the search itself runs later, in BoardTurn's upkeep.
                board.isSearch = true;
                yield return board.IEBreak(gimmick);
                break;
        }
    }

    public IEnumerator IEAirBomb(PazzleBubble bomb)
    {
        bomb.SetAnimatorTrigger(2);
        stage.Sound("ST_GIMM07");
        yield return IEBomb(bomb.posX, bomb.posY, skill: false, AirBombLevel);
    }

    /// <summary>
    /// Must name the same types as the switch in IEGimmickBreak: one listed only here would be
    /// collected but neither go off nor break.
    /// </summary>
    private static bool GetGimmickBreakEffectFlag(BubbleType type) => type is BubbleType.Lightning or BubbleType.Search or BubbleType.AirBomb;

    private void Strike(Point cell, BreakEffect effect, List<PazzleBubble> struck)
    {
        // Skips empty and locked cells. The range test relies on the order of BubbleType's
        // entries.
        if (board[cell] is not { Lock: false } piece || piece.Type is >= BubbleType.Fulcrum and <= BubbleType.AutoRotateFulcrumR)
            return;

        if (piece.isChainLock)
        {
            board.OpenKeyhole(piece);
            return;
        }

        if (GetGimmickBreakEffectFlag(piece.Type))
        {
            struck.Add(piece);
            return;
        }

        if (piece == board.lastSet)
            board.destroy_lastset = true;

        board.Break(piece, effect);
    }

    /// <summary>
    /// Falls come last, because broken chains and fulcrums can take away what held other pieces.
    /// </summary>
    private IEnumerator IEClose(List<PazzleBubble> struck)
    {
        foreach (var gimmick in struck)
            yield return IEGimmickBreak(gimmick);

        yield return 0.1f;
        yield return board.IECheckBreakChain();
        yield return board.IEBreakFulcrum();
        yield return board.IEJudgeFall();
    }
}
