using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Popups;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>
/// What the player can do while the game rests. The pause menu closes for it and comes back afterwards,
/// unless the player leaves the stage.
/// </summary>
public sealed class StageBreak
{
    private readonly PlayedStage stage;
    private readonly Node scene;

    // A retry asks the server and may open popups of its own; the menu must not come between them.
    private bool isRetrying;

    public StageBreak(PlayedStage stage, Node scene, PazzleView view)
    {
        (this.stage, this.scene) = (stage, scene);

        // A play that ended without its menu closing must not freeze this one.
        PopupPazzlePause.SetPauseOff();
        PopupManager.MustPuzzleRest = () => PopupPazzlePause.isPause;
        PopupManager.IsPauseBlocked = () => view.Play.rule.isTimerStop;
        view.PausePressed = () => PopupManager.instance?.Open("Pazzle_Pause");
    }

    /// <summary>Opens what was chosen in the pause menu, and the menu again when that has closed.</summary>
    public void Follow(PopupPazzlePause.NextPopup next) => scene.Run(IEWaitToNext(next));

    /// <summary>Leaves the stage; the map offers it again.</summary>
    public void GiveUp()
    {
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM57_OVER02);
        SoundManager.PlayVoice(stage.unit.getUnitCharacterID(), PazzleView.LostVoice);
        GoOn();
        stage.Play.rule.isTimerStop = true;
        DeliveryDataManager.instance?.SetRetryFlag(false);
        stage.End.EndPazzle(stage.Mode > 1 ? SceneName.Event : SceneName.Quest, isClear: false);
    }

    /// <summary>Begins the stage anew, for some stamina.</summary>
    public void Retry() => scene.Run(IERetry());

    private static bool IsBusy() => PopupManager.instance?.IsOpen() == true || API.isConnection;

    private IEnumerator IEWaitToNext(PopupPazzlePause.NextPopup next)
    {
        switch (next)
        {
            case PopupPazzlePause.NextPopup.Giveup:
                PopupManager.instance?.OpenSelectable(
                    TextTable.Get("pazzle_retire"), TextTable.Get("pazzle_retire_title"), TextTable.Get("pazzle_retire_btn"), TextTable.Get("common_back"),
                    okAction: PopupPazzlePause.OnGiveup, isOutsideClose: true);
                break;

            case PopupPazzlePause.NextPopup.Retry:
                yield return StaticAPI.IEGetUserData(scene);
                PopupManager.instance?.Open("Pazzle_Retry");
                break;

            case PopupPazzlePause.NextPopup.Skill:
                PopupManager.instance?.Open("Pazzle_Skill");
                break;

            case PopupPazzlePause.NextPopup.Config:
                PopupManager.instance?.Open("Pazzle_Config");
                break;
        }

        yield return null;
        yield return Wait.While(() => isRetrying || IsBusy());

        if (!stage.IsLeaving)
            PopupManager.instance?.Open("Pazzle_Pause", out _);
    }

    private IEnumerator IERetry()
    {
        isRetrying = true;
        var isPaid = false;
        yield return StaticAPI.IEStaminaUse(scene, isPazzle: true, isDone => isPaid = isDone);

        if (isPaid)
        {
            GoOn();
            DeliveryDataManager.instance?.SetRetryFlag(true);
            stage.End.EndPazzle(SceneName.Puzzle, isClear: false);
        }
        else
        {
            PopupManager.instance?.Open("Caution_Stamina");
            yield return null;
            yield return Wait.While(IsBusy);
            PopupManager.instance?.Open(stage.Play.isCriticalGameOver ? "Puzzle_GameOver" : "Pazzle_Retry");
        }

        isRetrying = false;
    }

    private void GoOn()
    {
        PopupPazzlePause.SetPauseOff();
        scene.World!.Time.Scale = 1;
    }
}
