/*
 * Runs one whole turn from the landed shot to the next phase. IEPhasePazzle leads through the
 * steps, with IELanding for the struck piece, the match and the fall, and IEUpkeep for what
 * happens without the shot. The steps share the board's lastSet, lastHit and destroy_lastset; once
 * the last is true, the shot is spent and later steps leave it out. A win is tested after the
 * landing, after gears and vines have moved, and after the upkeep.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// What the board does after a shot, in the order that decides results: special shots, tunnels, struck pieces,
/// match and fall, bonus, the test for a win, then all that moves or counts by itself.
/// </summary>
internal sealed class BoardTurn(PazzleManager stage)
{
    private readonly PazzleArray board = stage.pazzle;
    private readonly PazzlePlayer player = stage.player;

    public IEnumerator IEPhasePazzle()
    {
        board.destroy_lastset = false;

        if (board.metalFlag)
        {
            board.destroy_lastset = true;
            yield return board.IEBreakFulcrum();
        }

        // Nothing landed and neither a cloud nor the metal shot was at work, so the turn ends
        // without upkeep: no timer counts and no vine moves.
        if (board.lastSet is null && !board.hit_cloud && !board.metalFlag)
        {
            stage.SetPhase();
            yield break;
        }

        // A special shot is long gone by the time the cloud that it struck drifts off.
        var (landed, covered) = (board.lastSet, board.lastHit is { lock_Cloud: true } ? board.lastHit : null);

        // A special shot that meets an open tunnel does not act here, but is carried through by
        // IESwallow below.
        if (landed is { Type.IsSpecial: true } && !EntersOpenTunnel())
        {
            player.CountCombo();
            yield return new SpecialShots(stage).IEAct(landed, board.lastHit);
        }

        if (!board.hit_cloud && landed is not null && covered is not null)
            yield return IECloud(landed, covered);

        if (!board.destroy_lastset && board is { lastSet: { } carried, lastHit: { Type: BubbleType.TunnelIn } entrance })
        {
            yield return board.IESwallow(carried, entrance);

            // The swallowed shot is under way again, so this turn stops before landing and upkeep.
            if (stage.phase == Phase.Shooting)
                yield break;
        }

        yield return IELanding();

        // Waits for the landing, so that the combos of match and struck piece are already counted.
        if (player.isCombo)
            player.AddBonusScore(isShot: true);

        yield return board.IESettle();

        if (board.JudgeClear())
        {
            // The vines still finish their move before the win is announced, but gears and upkeep
            // are left out.
            yield return board.IEIvyMove(wait: true);
            stage.SetPhase(Phase.GameClear);
            yield break;
        }

        // A turn of the gears can part pieces from what held them, hence another fall.
        if (board.RotateFulcrum())
            yield return board.IEJudgeFall();

        yield return board.IEIvyMove(wait: true);
        stage.scene.OnTurnLog();

        if (board.JudgeClear())
        {
            stage.SetPhase(Phase.GameClear);
            yield break;
        }

        yield return IEUpkeep();

        // A late fall may have taken the last of them.
        if (board.JudgeClear())
            stage.SetPhase(Phase.GameClear);
        else
            stage.SetPhase();
    }

    /// <summary>
    /// Open means that an exit can be found. At an entrance without one, a special shot acts as it
    /// would on any other piece.
    /// </summary>
    private bool EntersOpenTunnel() => board.lastHit?.Type == BubbleType.TunnelIn && board.SearchTunnelOutPoint() is not null;

    // A shot that struck a piece under a cloud bursts, and the cloud drifts off.
    private IEnumerator IECloud(PazzleBubble shot, PazzleBubble covered)
    {
        var from = board.GetWorldPos(shot.posX, shot.posY);
        yield return board.IEBreakShot();

        if (board.GetCloud(covered) is { } cloud)
            yield return stage.sky.IESetCloudMove(cloud, from);
    }

    private IEnumerator IELanding()
    {
        if (board.lastSet is { } landed)
            board.IsRotateFulcrumArea(landed.posX, landed.posY);

        // The struck piece may have gone since the hit, for instance through a special shot, so
        // its cell is checked first.
        if (board.lastHit is { isOnHitEffect: true } struck && board[struck.pos!.Value] is not null)
        {
            yield return board.IEOnHitBubbleEffect(struck, board.lastSet);
            yield return board.IEJudgeFall();
        }

        // The struck piece's effect may have used up the shot, and then there is nothing left to
        // match.
        if (board.destroy_lastset || board.lastSet is not { } shot)
            yield break;

        // Kept before matching: the burst empties the shot's cell, and a recoloured rainbow may
        // become lastSet, yet the neighbours must react to the original cell and colour.
        var (cell, colour) = (shot.pos!.Value, shot.color);
        yield return board.IEJudgeConnect();
        yield return board.IEOnNearBubbleEffect(cell.x, cell.y, colour);
        yield return board.IEJudgeFall();
        stage.skill.SetEffectOff();
    }

    private IEnumerator IEUpkeep()
    {
        yield return board.IEJudgePosition();
        yield return board.IEJudgeFall();

        // Set when an area effect reaches a search piece. Clearing it afterwards keeps the search
        // from running again next turn.
        if (board.isSearch)
        {
            yield return board.IESearch();
            board.isSearch = false;
        }

        yield return board.IEUFOMove();
        board.ChangeChameleonBubble();
        board.UpdateUnknownRamdowNumber();
        yield return board.IEChangeBonusBubble();
        yield return board.IECheckChain_Lock();
        yield return board.IECheckTunnelOut();

        // Timers stand still while timeStop is 1 or more.
        if (stage.item.timeStop < 1)
            yield return board.IETimerCountDown();

        if (stage.rule.clear == ClearType.Rescue)
            yield return board.IECheckHelpRainbow();

        yield return stage.item.IERestDecrease();
    }
}
