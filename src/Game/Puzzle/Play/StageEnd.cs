using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Popups;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>How a play ends: a paid continue, the report of a clear and its result, a defeat, and the way out.</summary>
public sealed class StageEnd
{
    private const int ChapterLength = 15;
    private const float CheerTime = 2;

    private readonly PlayedStage stage;
    private readonly Node scene;
    private readonly PazzleView view;

    public StageEnd(PlayedStage stage, Node scene, PazzleView view)
    {
        (this.stage, this.scene, this.view) = (stage, scene, view);
        view.TurnEnded = () => scene.Run(IELog());
        view.ContinueAsked = AskContinue;
        view.RetryAsked = () => scene.Run(IEAskRetry());
        view.Cheered = IECleared;
        view.Left = Leave;
    }

    /// <summary>Nothing can be saved of this play: back home.</summary>
    public static void CriticalError() => PopupManager.instance?.OpenSimple(
        "エラーが発生しました\n\nホームへ戻ります", "エラー", "確認", isCritical: true, closeAction: () => StaticFunctions.NextScene(SceneName.Home));

    /// <summary>Pays for a few more shots or seconds. Without the money the question comes again.</summary>
    public void OnContinue() => scene.Run(IEContinue());

    /// <summary>Ends the play and opens another scene; a play that wasn't cleared is reported first.</summary>
    public void EndPazzle(string name, bool isClear)
    {
        if (stage.IsLeaving)
            return;

        stage.IsLeaving = true;
        SoundManager.SeStop();
        scene.Run(isClear ? IELeaveCleared(name) : IELeaveLost(name));
    }

    private void AskContinue()
    {
        PopupPazzleContinue? popup = PopupManager.instance?.Open<PopupPazzleContinue>("Pazzle_Continue");

        if (popup is null)
            stage.Play.GiveUp();
    }

    private IEnumerator IEContinue()
    {
        var isPaid = false;
        yield return StaticAPI.IEPazzleContinue(scene, isDone => isPaid = isDone);

        if (isPaid)
        {
            stage.Play.OnContinue();
            yield break;
        }

        StaticFunctions.OpenPopupLackCurrency("continue_yes");
        yield return null;
        yield return Wait.While(() => PopupManager.instance?.IsOpen() == true);
        AskContinue();
    }

    // The bubbles are gone, but the points don't suffice: the player may try again for some stamina.
    private IEnumerator IEAskRetry()
    {
        yield return StaticAPI.IEGetUserData(scene);
        PopupManager.instance?.Open("Puzzle_GameOver");
    }

    private IEnumerator IELog() => StaticAPI.IEPazzleLog(scene, false, false, false, false, false);

    // Runs on the play's clock, which waits here until the player has seen enough of the result.
    private IEnumerator IECleared()
    {
        PopupPazzleResult? popup = null;
        scene.Run(IEReport(opened => popup = opened));

        while (popup is not { HasEnded: true })
            yield return null;
    }

    private IEnumerator IEReport(Action<PopupPazzleResult?> opened)
    {
        var start = stage.Play.clock.Seconds;
        var result = new StageResult(stage);
        DeliveryDataManager.instance?.SetStageProgressUpdate(stage.IsProgress);

        yield return IELog();
        yield return StaticAPI.IEPazzleClear(scene, stage.Mode, stage.StageId, stage.Play.ClearLevel, stage.score, null, reply => result.Reply = reply);

        if (!result.Reply.IsSuccess)
        {
            CriticalError();
            yield break;
        }

        // The cheers have their time, however quick the server is.
        yield return Wait.Until(() => stage.Play.clock.Seconds >= start + CheerTime);

        var popup = PopupManager.instance?.Open<PopupPazzleResult>(stage.Mode == (int)EventType.ClearLoop ? "Pazzle_Result_ClearLoop" : "Pazzle_Result");
        popup?.Show(result);
        opened(popup);
    }

    private void Leave()
    {
        DeliveryDataManager.instance?.SetRetryFlag(false);

        if (stage.Play.isClear)
            EndPazzle(NextScene(), isClear: true);
        else
            EndPazzle(stage.Mode < 2 ? SceneName.Quest : SceneName.Event, isClear: false);
    }

    // The first clear of some stages goes on with the chapter's story.
    private string NextScene()
    {
        if (stage.Mode > 1)
            return SceneName.Event;

        if (stage.Mode == 1 || !stage.firstClear || !scene.World!.Scenes.Has(SceneName.Story)
            || StageTableManager.instance?.FindStory(stage.StageId, out var chapter, out var story) != true)
            return SceneName.Quest;

        DeliveryDataManager.instance?.SetStoryId(chapter, story, 0);
        return SceneName.Story;
    }

    private IEnumerator IELeaveCleared(string name)
    {
        if (stage.firstClear && stage.StageId % ChapterLength == 0)
            yield return view.IEChapterClear();

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
        {
            yield return EndTutorialStage();
            name = name == SceneName.Story ? SceneName.Story : SceneName.Home;
        }

        GoTo(name);
    }

    // Other ways out make the map forget which stage it has to go on from.
    private static void GoTo(string name) => SequenceManager.instance?.NextSceneAndAbLoad(name);

    // From now on the player may come home, and everything comes from the server.
    private IEnumerator EndTutorialStage()
    {
        yield return Tutorial.UpdateFlag(scene);

        if (SequenceManager.instance is { } sequence)
            sequence.isSoundLoadServer = true;

        if (DeliveryDataManager.instance is not { } board)
            yield break;

        board.SetStageProgressUpdate(false);
        board.SetNextStageId(-1);
        board.SetStageId(0);
    }

    private IEnumerator IELeaveLost(string name)
    {
        var isTold = false;
        // The map offers the stage again.
        DeliveryDataManager.instance?.SetNextStageId(stage.StageId);
        yield return StaticAPI.IEPazzleOver(scene, stage.Mode, stage.StageId, 0, null, isSuccess => isTold = isSuccess);

        if (isTold)
            GoTo(name);
        else
            CriticalError();
    }
}
