using System.Collections;

namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleManager
{
    public Phase phase { get; private set; }

    /// <summary>The stage is won.</summary>
    public bool isClear { get; private set; }

    /// <summary>The board is empty, but the score has missed its target.</summary>
    public bool isCriticalGameOver { get; private set; }

    public bool IsOver => phase == Phase._Max;

    /// <summary>The player may aim, swap, and tap the skill and the items.</summary>
    public bool IsPlayersMove => phase == Phase.Player && !skill.isSkill && !item.isItemUsing;

    /// <summary>The player is to move, and the waiting bubbles have come to rest.</summary>
    public bool AwaitsShot => IsPlayersMove && !player.isTradeing;

    /// <summary>Goes on to the next phase of the round; the last ones are left only on purpose.</summary>
    public void SetPhase()
    {
        if (phase < Phase.LoopPoint)
            SetPhase(phase + 1);
    }

    public void SetPhase(Phase next)
    {
        if (next == phase)
            return;

        phase = next is Phase.LoopTo or Phase.LoopPoint ? Phase.Reload : next;

        // A start may lead on at once; the scene hears of each phase in order.
        scene.OnPhase(phase);

        switch (phase)
        {
            case Phase.Start:
                rule.isTimerStop = true;
                player.OnPhaseStart();
                SetPhase();
                break;

            case Phase.Reload:
                Reload();
                break;

            case Phase.Player:
                OpenTurn();
                break;

            case Phase.Shooting when player.isWarp:
                player.WarpShot();
                break;

            case Phase.Shooting:
                clock.Start(player.IEOnShotEx());
                break;

            case Phase.Pazzle:
                ev_col.DisableCollider();
                rule.isTimerStop = true;
                clock.Start(new BoardTurn(this).IEPhasePazzle());
                break;

            case Phase.Continue:
                rule.isTimerStop = true;
                scene.AskContinue(this);
                break;

            case Phase.GameOver:
                rule.isTimerStop = true;
                isClear = false;

                if (isCriticalGameOver)
                    scene.AskRetry(this);
                else
                    SetPhase(Phase._Max);

                break;

            case Phase.GameClear:
                rule.isTimerStop = true;
                isClear = true;
                clock.Start(IEGameClear());
                break;

            case Phase._Max:
                scene.OnEnd(this);
                break;
        }
    }

    /// <summary>Goes on after a paid continue: a few more shots or seconds, and a full skill.</summary>
    public void OnContinue()
    {
        if (phase != Phase.Continue)
            return;

        rule.AddTimeLimit(Const.continueTime);
        rule.AddBubbleRest(Const.continueBubble, reload: false);
        rule.TrapFlag = false;
        pazzle.ResetTimerBomb();
        pazzle.ForgetBackup();
        player.AddSkillGauge(maxSkillGauge);
        scene.OnVoice(random.Next(Const.continueVoiceIdMin, Const.continueVoiceIdMax + 1));
        SetPhase(Phase.LoopTo);
    }

    /// <summary>Ends the play without a win.</summary>
    public void GiveUp()
    {
        if (phase is not (Phase.GameOver or Phase.GameClear or Phase._Max))
            SetPhase(Phase.GameOver);
    }

    private void Reload()
    {
        rule.isTimerStop = true;

        if (!player.isCombo && player.comboCount > 0)
            player.ClearCombo();

        if (rule.IsUsedUp || rule.TrapFlag)
            SetPhase(Phase.Continue);
        else
            player.OnReload(advance: true);
    }

    private void OpenTurn()
    {
        player.isCollided = player.isWarp = player.isCombo = false;
        player.reflectCount = player.helpCount = player.dropCount = 0;
        player.OnPhaseEnable();
        player.FollowMetal();
        clock.Start(pazzle.IECheckCloudLock());
        rule.isTimerStop = false;
        scene.OnFigure(FigureMove.Wait);

        if (rule.beeTurn > 0)
            SetPhase();
    }

    private IEnumerator IEGameClear()
    {
        yield return scene.IEClearStart();
        yield return player.IEFinishScore();

        if (rule.IsEnough(player.score))
        {
            yield return scene.IEGameClear(this);
            SetPhase(Phase._Max);
        }
        else
        {
            isCriticalGameOver = true;
            SetPhase(Phase.GameOver);
        }
    }
}
