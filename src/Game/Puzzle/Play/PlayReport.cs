using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>Tells the server how the play goes, and leads on from its end.</summary>
public sealed class PlayReport : IPlayedStage
{
    private const string HomeScene = "02_Menu";
    private const string QuestScene = "20_Quest";
    private const string EventScene = "15_Event";
    private const string StoryScene = "21_Story";

    private readonly Node scene;
    private readonly PazzleView view;
    private readonly int mode;
    private readonly int stageId;

    // The reply to a clear changes the player's record, so what this clear means is read before.
    private readonly int levelBefore;

    public PlayReport(Node scene, PazzleView view, UnitBubbleData unit, int mode, int stageId)
    {
        (this.scene, this.view, this.unit, this.mode, this.stageId) = (scene, view, unit, mode, stageId);
        levelBefore = UserData.GetStageProgress(stageId);
        PlaySession.Stage = this;

        view.TurnEnded = SendLog;
        view.ContinueAsked = AskContinue;
        view.Cheered = IECleared;
        view.Lost = () => scene.Run(IELost());
        view.PausePressed = () => PopupManager.instance?.Open("Pazzle_Pause");
        PopupManager.IsPauseBlocked = () => view.Play.rule.isTimerStop;
    }

    public UnitBubbleData unit { get; }

    public int score => view.Play.player.score;

    public int countBubbleBreak => view.Play.player.countBubbleBreak;

    public int countSkill => view.Play.player.countSkill;

    public int skillId => view.Play.player.skillId;

    public IReadOnlyList<int> listItems { get; init; } = [];

    public IReadOnlyList<int> listUseItems { get; init; } = [];

    private void SendLog() => scene.Run(StaticAPI.IEPazzleLog(scene, false, false, false, false, false));

    private void AskContinue()
    {
        if (PopupManager.instance is not { } popups)
        {
            view.Play.GiveUp();
            return;
        }

        popups.Open("Pazzle_Continue", out var popup);

        if (popup is null)
            view.Play.GiveUp();
    }

    private IEnumerator IECleared()
    {
        var isOver = false;
        scene.Run(IEReport(() => isOver = true));

        while (!isOver)
            yield return null;
    }

    private IEnumerator IEReport(Action ended)
    {
        var level = view.Play.ClearLevel;
        DeliveryDataManager.instance?.SetStageProgressUpdate(levelBefore < level);
        var result = PazzleResult.None;
        yield return StaticAPI.IEPazzleClear(scene, mode, stageId, level, score, null, reply => result = reply);
        ended();

        if (!result.IsSuccess)
        {
            SceneInitializePazzle.CriticalError();
            yield break;
        }

        DeliveryDataManager.instance?.SetRetryFlag(false);

        if (Tutorial.GetFlag(Tutorial.MainID.InGame))
        {
            DeliveryDataManager.instance?.SetNextStageId(0);
            Leave(NextScene());
        }
        else
        {
            yield return IEEndFirstStage();
        }
    }

    /// <summary>With the first stage the newcomer has found the way in: from now on everything comes from the server.</summary>
    private IEnumerator IEEndFirstStage()
    {
        yield return Tutorial.UpdateFlag(scene);
        SequenceManager.instance?.isSoundLoadServer = true;

        if (DeliveryDataManager.instance is { } board)
        {
            board.SetStageProgressUpdate(false);
            board.SetNextStageId(-1);
            board.SetStageId(0);
        }

        Leave(HomeScene);
    }

    private IEnumerator IELost()
    {
        var isTold = false;
        yield return StaticAPI.IEPazzleOver(scene, mode, stageId, 0, null, isSuccess => isTold = isSuccess);

        // The map opens the stage again.
        DeliveryDataManager.instance?.SetNextStageId(stageId);

        if (isTold)
            Leave(mode < 2 ? QuestScene : EventScene);
        else
            SceneInitializePazzle.CriticalError();
    }

    // The first clear of some stages goes on with the chapter's story.
    private string NextScene()
    {
        if (mode > 1)
            return EventScene;

        if (mode == 1 || levelBefore >= 0 || !scene.World!.Scenes.Has(StoryScene) || StageTableManager.instance?.FindStory(stageId, out var chapter, out var story) != true)
            return QuestScene;

        DeliveryDataManager.instance?.SetStoryId(chapter, story, 0);
        return StoryScene;
    }

    private static void Leave(string name) => SequenceManager.instance?.NextSceneAndAbLoad(name);
}
