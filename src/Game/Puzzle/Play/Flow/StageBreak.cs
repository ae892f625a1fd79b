/*
 * Runs the pause as a single routine on the scene, started through the view's PausePressed. The
 * routine shows the menu, waits until it closes, runs whatever was chosen to its end, and loops
 * until the player resumes or the stage is being left. IsOn looks at that same routine, so it
 * stays true while a chosen popup is open.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Popups;
using Vivevu.Puzzle.Skills;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>
/// The pause: its menu, and what is chosen in it. The menu closes for each choice and comes back afterwards,
/// unless the player leaves the stage.
/// </summary>
public sealed class StageBreak
{
    private readonly PlayedStage stage;
    private readonly Node scene;
    private Routine? pause;

    public StageBreak(PlayedStage stage, Node scene, PazzleView view)
    {
        (this.stage, this.scene) = (stage, scene);
        view.PausePressed = Pause;
    }

    /// <summary>The menu, or what was chosen in it, holds the game.</summary>
    public bool IsOn => pause is { IsRunning: true };

    private void Pause()
    {
        // The press does nothing while the stage is being left, the rule's timer is stopped, a
        // skill runs or an item is in use.
        if (!stage.IsLeaving && stage.Play is { rule.isTimerStop: false, skill.isSkill: false, item.isItemUsing: false })
            pause = scene.Run(IEPause());
    }

    private IEnumerator IEPause()
    {
        while (!stage.IsLeaving)
        {
            var menu = PopupManager.Show<PopupPazzlePause>();
            menu.Setup(stage.Play.rule.clear_rule_text());
            yield return menu.Closed;

            // None means no further popup: the routine ends here, and IsOn turns false with it.
            if (menu.next == PopupPazzlePause.NextPopup.None)
                yield break;

            yield return IEWaitToNext(menu.next);
        }
    }

    /// <summary>
    /// A paid retry sets IsLeaving through EndPazzle, which ends the loop in IEPause; a declined
    /// one leads back to the menu.
    /// </summary>
    private IEnumerator IEWaitToNext(PopupPazzlePause.NextPopup next)
    {
        yield return next switch
        {
            PopupPazzlePause.NextPopup.Giveup => AskGiveup()?.Closed,
            PopupPazzlePause.NextPopup.Retry => stage.End.IEOfferRetry(),
            PopupPazzlePause.NextPopup.Skill
                => PopupManager.Show<PopupPazzleSkill>().Setup(stage.unit, stage.Play.skill).CheckOnly().Closed,
            _ => PopupManager.instance?.Open<PopupBase>("Pazzle_Config")?.Closed,
        };
    }

    private PopupBase? AskGiveup() => PopupManager.instance?.OpenSelectable(
        TextTable.Get("pazzle_retire") + (stage.Event.EndsStreak ? $"\n{EventPlay.StreakLoss}。" : ""), TextTable.Get("pazzle_retire_title"),
        TextTable.Get("pazzle_retire_btn"), TextTable.Get("common_back"),
        okAction: OnGiveup, isOutsideClose: true);

    private void OnGiveup()
    {
        new PazzleSoundManager(stage.Play).PlayDefeat();
        DeliveryDataManager.instance?.SetRetryFlag(false);
        // With isClear false the loss is reported first, and the map opens only if that report
        // succeeds.
        stage.End.EndPazzle(stage.MapScene, isClear: false);
    }
}
