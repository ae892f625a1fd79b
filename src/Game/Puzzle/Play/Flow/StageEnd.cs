using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Popups;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>How a play ends: a paid continue, the report of a clear and its result, a defeat, and the way out.</summary>
public sealed class StageEnd
{
    private const float CheerTime = 2;

    private readonly PlayedStage stage;
    private readonly Node scene;
    private readonly PazzleView view;

    public StageEnd(PlayedStage stage, Node scene, PazzleView view)
    {
        (this.stage, this.scene, this.view) = (stage, scene, view);
        view.TurnEnded = () => scene.Run(IELog());
        view.ContinueAsked = () => scene.Run(IEOfferContinue());
        view.RetryAsked = () => scene.Run(IEMissedTarget());
        view.Cheered = IECleared;
        view.Left = Leave;
    }

    /// <summary>The server has answered to the win.</summary>
    public bool IsReported { get; private set; }

    /// <summary>Tells that the play can't be reported, and goes home.</summary>
    public static void CriticalError() => GoHome("エラーが発生しました", "エラー");

    /// <summary>Tells that the event ended while its stage was loading, and goes home.</summary>
    public static void TellEventOver() => GoHome("このイベントは 終了しました。", "イベント終了");

    /// <summary>Ends the play and opens another scene; a play that wasn't cleared is reported first.</summary>
    public void EndPazzle(string name, bool isClear)
    {
        if (stage.IsLeaving)
            return;

        stage.IsLeaving = true;
        SoundManager.SeStop();
        scene.RunGuarded(isClear ? IELeaveCleared(name) : IELeaveLost(name));
    }

    /// <summary>Offers to begin the stage anew for some stamina, until the player has paid or declines.</summary>
    public IEnumerator IEOfferRetry()
    {
        yield return scene.Guard(StaticAPI.IEGetUserData(scene));

        while (true)
        {
            var popup = PopupManager.Show<PopupPazzleRetry>(stage.Play.isCriticalGameOver ? PopupPazzleRetry.GameOver : null);
            yield return popup.Closed;

            if (!popup.apiCall)
                yield break;

            // The running play may be played to its end, but no new one begins.
            if (EventResources.HasEnded)
            {
                yield return PopupManager.instance?.OpenSimple(
                    "このイベントは 終了しました。\nもういちど 遊ぶことは できません。", "イベント終了", "もどる")?.Closed;
                yield break;
            }

            var isPaid = false;
            yield return scene.Guard(StaticAPI.IEStaminaUse(scene, isPazzle: true, isDone => isPaid = isDone));

            if (isPaid)
                break;

            // A refill goes on behind this popup, with a call and a notice of its own.
            PopupManager.instance?.Open("Caution_Stamina");
            yield return Wait.While(() => TapGuard.IsScreenBusy);
        }

        DeliveryDataManager.instance?.SetRetryFlag(true);
        EndPazzle(SceneName.Puzzle, isClear: false);
    }

    private static void GoHome(string reason, string title) => PopupManager.instance?.OpenSimple(
        $"{reason}\n\nホームへ戻ります", title, "確認", isCritical: true, closeAction: () => StaticFunctions.NextScene(SceneName.Home));

    // Without the money, the question comes again.
    private IEnumerator IEOfferContinue()
    {
        while (stage.Play.phase == Phase.Continue)
        {
            var popup = PopupManager.Show<PopupPazzleContinue>();
            popup.Setup(stage);
            yield return popup.Closed;

            if (popup.isContinue)
                yield return scene.Guard(OnContinue());
            else
                stage.Play.GiveUp();
        }
    }

    private IEnumerator OnContinue()
    {
        var isPaid = false;
        yield return StaticAPI.IEPazzleContinue(scene, isDone => isPaid = isDone);

        if (isPaid)
            stage.Play.OnContinue();
        else
            yield return StaticFunctions.OpenPopupLackCurrency("continue_yes")?.Closed;
    }

    // The bubbles are gone, but the points don't suffice.
    private IEnumerator IEMissedTarget()
    {
        yield return IEOfferRetry();

        if (!stage.IsLeaving)
            stage.Play.SetPhase(Phase._Max);
    }

    private IEnumerator IELog() => StaticAPI.IEPazzleLog(scene, false, false, false, false, false);

    // Runs on the play's clock, which waits here until the player has seen enough of the result.
    private IEnumerator IECleared()
    {
        var isSeen = false;
        scene.Run(IEReport(() => isSeen = true));

        while (!isSeen)
            yield return null;
    }

    private IEnumerator IEReport(Action seen)
    {
        var start = stage.Play.clock.Seconds;
        var result = new StageResult(stage);
        DeliveryDataManager.instance?.SetStageProgressUpdate(stage.IsProgress);

        var record = stage.Event.Clear(stage.StageId, stage.Play.ClearLevel, stage.score);

        // The clear doesn't wait for the log's reply, on which nothing hangs.
        scene.Run(IELog());

        yield return StaticAPI.IEPazzleClear(
            scene, (int)stage.Mode, stage.StageId, stage.Play.ClearLevel, stage.score, record, reply => result.Reply = reply);
        IsReported = true;

        if (!result.Reply.IsSuccess)
        {
            CriticalError();
            yield break;
        }

        if (stage is { Mode: EventType.None, StageId: TrackingManager.MilestoneStage, firstClear: true })
            TrackingManager.instance?.SendEvent(TrackingManager.EventKey.Stage45);

        // The cheers have their time, however quick the server is.
        yield return Wait.Until(() => stage.Play.clock.Seconds >= start + CheerTime);

        // The result's stars stand where the header's gauge and score are.
        view.Header.FadeTo(0, 0.2f);
        var popup = PopupManager.Show<PopupPazzleResult>(stage.Mode == EventType.ClearLoop ? PopupPazzleResult.ClearLoop : null);
        popup.Show(result);
        yield return popup.Closed;

        // The map goes on from the cleared stage, or offers it again.
        DeliveryDataManager.instance?.SetNextStageId(popup.WantsRetry ? stage.StageId : 0);
        seen();
    }

    private void Leave()
    {
        DeliveryDataManager.instance?.SetRetryFlag(false);

        EndPazzle(stage.Play.isClear ? NextScene() : stage.MapScene, stage.Play.isClear);
    }

    // The first clear of some stages goes on with the chapter's story.
    private string NextScene()
    {
        if (!stage.IsOnMap)
            return SceneName.Event;

        if (stage.Mode == EventType.MiniMap || !stage.firstClear
            || StageTableManager.instance?.FindStory(stage.StageId, out var chapter, out var story) != true)
            return SceneName.Quest;

        DeliveryDataManager.instance?.SetStoryId(chapter, story, 0);
        return SceneName.Story;
    }

    private IEnumerator IELeaveCleared(string name)
    {
        if (stage.EndsChapter)
            yield return view.IEChapterClear();

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
        {
            yield return EndTutorialStage();
            name = name == SceneName.Story ? SceneName.Story : SceneName.Home;
        }

        GoTo(name);
    }

    // Not StaticFunctions.NextScene: it would clear the stage that the map has to go on from.
    private static void GoTo(string name) => SequenceManager.instance?.NextSceneAndAbLoad(name);

    // From now on the home scene is open, and all assets come from the server.
    private IEnumerator EndTutorialStage()
    {
        yield return PazzleTutorial.IETutorialClearEnd();

        if (SequenceManager.instance is { } sequence)
            sequence.isSoundLoadServer = true;

        if (DeliveryDataManager.instance is { } board)
        {
            board.SetStageProgressUpdate(false);
            board.SetNextStageId(-1);
            board.SetStageId(0);
        }

        yield return Tutorial.UpdateFlag(scene);
    }

    private IEnumerator IELeaveLost(string name)
    {
        var isTold = false;
        // The map offers the stage again.
        DeliveryDataManager.instance?.SetNextStageId(stage.StageId);
        yield return StaticAPI.IEPazzleOver(
            scene, (int)stage.Mode, stage.StageId, stage.Event.Id, stage.Event.Lost, isSuccess => isTold = isSuccess);

        if (isTold)
            GoTo(name);
        else
            CriticalError();
    }
}
