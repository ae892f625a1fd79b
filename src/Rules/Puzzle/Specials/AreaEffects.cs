using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>The rule for all that strikes many cells at once, and its two users among the gimmicks: bombs and lightning.</summary>
internal sealed class AreaEffects(PazzleArray board, PazzleManager stage)
{
    private const int AirBombLevel = 2;

    /// <summary>Breaks everything within so many steps of a cell. A skill's bomb takes the shot, any other the piece in the cell.</summary>
    public IEnumerator IEBomb(int x, int y, bool skill, int level)
    {
        var effect = skill ? BreakEffect.Skill : BreakEffect.Bomb;

        if ((skill ? board.lastSet : board[x, y]) is not { } bomb)
            yield break;

        board.destroy_lastset |= bomb == board.lastSet;

        board.Break(bomb, effect);
        yield return 0.1f;
        stage.player.CountCombo();

        // The rings overlap, so a large blast may open a keyhole and then break its bubble.
        var rings = SpecialRange.Disc(board, new Point(x, y), level - 1).SelectMany(cell => board.GetNearPoints(cell.x, cell.y, 1));
        yield return IEClose(Strike(rings, effect));
    }

    /// <summary>Empties the row of a lightning, but for hooks and gears.</summary>
    public IEnumerator IEGimmickLightning(int x, int y)
    {
        if (board[x, y] is not { } lightning)
            yield break;

        stage.player.CountCombo();
        board.SpendShot(BreakEffect.Burst);
        lightning.SetAnimatorTrigger(2);
        stage.Sound("ST_GIMM08");
        yield return 0.5f;

        if (board[x, y] is { } spent)
            board.Break(spent, BreakEffect.Own);

        yield return IEClose(Strike(Enumerable.Range(0, board.RowLength(y)).Select(column => new Point(column, y)), BreakEffect.Bomb));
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
                board.isSearch = true;
                yield return board.IEBreak(gimmick);
                break;
        }
    }

    public IEnumerator IEAirBomb(PazzleBubble bomb)
    {
        stage.Sound("ST_GIMM07");
        yield return IEBomb(bomb.posX, bomb.posY, skill: false, AirBombLevel);
    }

    /// <summary>The gimmicks that go off when an area effect reaches them.</summary>
    public static bool GetGimmickBreakEffectFlag(BubbleType type)
        => type is BubbleType.Lightning or BubbleType.Search or BubbleType.AirBomb;

    /// <summary>Hooks, gears and locked pieces are spared.</summary>
    public static bool Reaches(PazzleBubble piece) => piece is { Lock: false, Type.IsHookOrGear: false };

    /// <summary>Opens the keyholes in these cells and breaks the rest, but for the gimmicks that will go off: those are returned.</summary>
    public List<PazzleBubble> Strike(IEnumerable<Point> cells, BreakEffect effect)
    {
        var struck = new List<PazzleBubble>();

        foreach (var cell in cells)
        {
            if (board[cell] is not { } piece || !Reaches(piece))
                continue;

            if (piece.isChainLock)
            {
                board.OpenKeyhole(piece);
            }
            else if (GetGimmickBreakEffectFlag(piece.Type))
            {
                struck.Add(piece);
            }
            else
            {
                board.destroy_lastset |= piece == board.lastSet;
                board.Break(piece, effect);
            }
        }

        return struck;
    }

    /// <summary>Ends an area effect: its gimmicks go off one by one, open chains break, and what is loose falls.</summary>
    public IEnumerator IEClose(List<PazzleBubble> struck, bool breaksChains = true)
    {
        foreach (var gimmick in struck)
            yield return IEGimmickBreak(gimmick);

        yield return 0.1f;

        if (breaksChains)
            yield return board.IECheckBreakChain();

        yield return board.IESettle();
    }
}
