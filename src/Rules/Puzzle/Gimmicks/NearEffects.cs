/*
 * Decides by a piece's family what a shot sets off, and leaves breaking, settling and blasts to
 * the board. One path serves the cells round the shot's resting place, another the piece it
 * touched; both pass over locked pieces, though the first still opens keyholes. Rainbows go their
 * own way: they are either collected for the caller, or set off here once no coloured piece is
 * left.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>Pieces that react when a shot comes to rest beside them, and rainbows that catch the colour of a burst.</summary>
internal sealed class NearEffects(PazzleArray board, PazzleManager stage)
{
    public IEnumerator IEOnNearBubbleEffect(int x, int y, int color)
    {
        // Each cell is read when its turn comes, so a piece that an earlier reaction broke is
        // passed over as empty.
        foreach (var cell in board.GetNearPoints(x, y, 1))
        {
            // A keyhole opens even under a cloud.
            if (board[cell] is not { } piece || piece is { Lock: true, isChainLock: false })
                continue;

            // The keyhole comes before the piece's own kind: a star with a keyhole opens the lock
            // and sweeps nothing this time.
            if (piece.isChainLock)
            {
                stage.player.CountCombo();
                yield return board.IEBreakShot();
                yield return board.IEChainLockBreak(piece.posX, piece.posY);
                continue;
            }

            switch (piece.Type.Family)
            {
                case BubbleType.Star:
                    yield return IEStar(piece, color);
                    break;

                case BubbleType.Time or BubbleType.Bonus or BubbleType.Search:
                    stage.player.CountCombo();
                    yield return board.IEBreakShot();
                    yield return board.IEBreak(piece);
                    // Or-ing keeps a search found in an earlier cell; Time and Bonus leave the
                    // flag as it was.
                    board.isSearch |= piece.Type == BubbleType.Search;
                    break;

                case BubbleType.Lightning:
                    yield return board.IEGimmickLightning(piece.posX, piece.posY);
                    break;

                case BubbleType.BlackHole_A or BubbleType.BlackHole_B:
                    yield return IEBlackHole(piece);
                    yield return board.IEBreakShot();
                    break;

                case BubbleType.Unknown:
                    yield return board.IEUnknown(piece);
                    break;

                case BubbleType.Chameleon_Color_1 when piece.isChameleon:
                    // Without this flag ChangeChameleonBubble passes the piece over, so it drops
                    // out of the turn-by-turn change.
                    piece.isChameleon = false;
                    piece.ModifyBubble(piece.Chameleon_Id - 1, piece.bubbleId);
                    break;

                case BubbleType.Coin:
                    yield return board.IEBreakShot();
                    yield return board.IEBreak(piece);
                    stage.player.AddScore(Const.addCoinBubble);
                    break;
            }
        }
    }

    /// <summary>Pieces that react to the touch itself.</summary>
    public IEnumerator IEOnHitBubbleEffect(PazzleBubble hit, PazzleBubble? shot)
    {
        // A keyhole stops the reaction here; opening it is left to IEOnNearBubbleEffect.
        if (hit is not { Lock: false, isChainLock: false })
            yield break;

        switch (hit.Type.Family)
        {
            case BubbleType.AirBomb:
                yield return board.IEAirBomb(hit);
                break;

            case BubbleType.Ice:
                stage.player.CountCombo();
                yield return board.IEBreakShot();
                yield return board.IEIceConnect(hit.posX, hit.posY);
                break;

            case BubbleType.BalloonLeftUp:
                // The shot's colour counts among those that the balloon can take.
                yield return board.IEBalloonHit(hit, shot?.color ?? 0);
                yield return board.IEBreakShot();
                break;

            // While honeycombs are off no case matches, so the shot isn't broken here and no bee
            // comes.
            case BubbleType.Honeycomb when !stage.item.isHoneycombOff:
                yield return board.IEBreakShot();
                yield return stage.bees.IEDisturb(hit);
                break;
        }
    }

    /// <summary>Collects the rainbows round a bursting bubble, which take its colour.</summary>
    public void CheckNearBubbleId(int x, int y, List<PazzleBubble> rainbows)
    {
        // Adds to the caller's list without looking for doubles: a rainbow between two bursting
        // bubbles enters a shared list twice.
        rainbows.AddRange(board.Around(new Point(x, y)).Where(piece
            => piece is { Lock: false, isChainLock: false, Type: BubbleType.Rainbow or BubbleType.HelpRainbow }));
    }

    /// <summary>When no colour is left to burst beside them, rainbow rescue targets take one themselves.</summary>
    public IEnumerator IECheckHelpRainbow()
    {
        var rainbows = board.FromBelow().Where(piece => piece.Type == BubbleType.HelpRainbow).ToList();

        // Locked pieces count too: one coloured bubble behind a cloud still holds the rescue back.
        if (rainbows.Count == 0 || board.FromBelow().Any(piece => piece.color > 0))
            yield break;

        // Started on the clock instead of yielded, the effects run side by side, and one wait
        // serves them all.
        foreach (var rainbow in rainbows)
            stage.clock.Start(rainbow.IERainbowEffect(1));

        yield return 0.3f;
    }

    // Few holes hold something good.
    private IEnumerator IEBlackHole(PazzleBubble hole)
    {
        stage.Sound("ST_GIMM16");
        yield return 0.5f;
        // Next leaves out its upper bound, so 1 to 4 out of 1 to 99 are lucky, about 4 in 100.
        var isLucky = stage.random.Next(1, 100) < 5;
        var colours = board.GetBubbleIDNum();

        // The family joined both holes; the exact type parts them again. For the second kind the
        // drawn colour is an offset: a 2 when lucky gives Plus_Color_1 + 2.
        var kind = hole.Type switch
        {
            BubbleType.BlackHole_A when isLucky => stage.random.Next(2) == 0 ? BubbleType.Lightning : BubbleType.Star,
            BubbleType.BlackHole_A => BubbleType.Honeycomb,
            _ => (isLucky ? BubbleType.Plus_Color_1 : BubbleType.Minus_Color_1) + colours[stage.random.Next(colours.Count)],
        };

        hole.isOnHitEffect = false;
        hole.ModifyBubble((int)kind, hole.bubbleId);
    }

    private IEnumerator IEStar(PazzleBubble star, int color)
    {
        star.SetAnimatorTrigger(2);
        stage.player.CountCombo();

        // A shot without colour sweeps nothing; the star is spent all the same.
        var swept = color == 0 ? [] : board.FromAbove().Where(piece
            => piece.color == color && piece is { Lock: false, isChainLock: false }).ToList();

        foreach (var piece in swept)
        {
            // The checks after an earlier break may have dropped it.
            if (board[piece.pos!.Value] != piece)
                continue;

            // The shot itself may have the swept colour; the board must know that it goes, just as
            // when ice shatters.
            if (piece == board.lastSet)
                board.destroy_lastset = true;

            yield return board.IEBreak(piece);
            // Settling after each break, not once at the end, lets loose pieces drop before the
            // next one is looked up.
            yield return board.IESettle();
        }

        // The star goes last, and only if the settling above hasn't already taken it from its
        // cell.
        if (board[star.pos!.Value] == star)
            yield return board.IEBreak(star, BreakEffect.Own);
    }
}
