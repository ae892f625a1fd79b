using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>Plays one story at a time, over the screen or in its place. Callers wait while <see cref="isPlaying"/>.</summary>
public sealed class StoryManager : Singleton<StoryManager>
{
    private const int Prologue = 4;

    private readonly List<Node> objs = [];
    private ScenarioPlayer? adv;
    private StoryViewer? obj;
    private string storyName = "";
    private bool isError;
    private bool isLoading;
    private string? currentBGM;
    private bool isAdditiveToScene;

    public StoryManager()
    {
        isDontDestroy = true;
        IsRealTime = true;

        // In front of the popups, behind the cover of a scene change.
        Order = 120;
        Fill();
    }

    public static bool isPlaying => instance is { isPlay: true };

    public bool isPlay
    {
        get;
        private set => CatchesTouch = field = value;
    }

    /// <summary>Starts a story; while another one plays, it is dropped.</summary>
    /// <param name="isAdditiveToScene">The screen and its music stay, and the story lies over them.</param>
    /// <param name="isSimple">Without the buttons for log, auto and skip.</param>
    public static void Play(StoryType type, int scenarioId, int storyId, bool isAdditiveToScene = false, bool isSimple = false)
        => instance?.Run(instance.IEPlay(type, scenarioId, storyId, isAdditiveToScene, isSimple));

    public static void Play(StoryTable.Param table, bool isAdditiveToScene = false, bool isSimple = false)
        => Play((StoryType)table.type, table.scenario_id, table.storyId, isAdditiveToScene, isSimple);

    /// <summary>Plays a story on the whole screen, to its end.</summary>
    public static IEnumerator IEPlayThrough(StoryTable.Param table)
    {
        Play(table);
        yield return Wait.While(() => isPlaying);
    }

    /// <summary>Asked each frame, lets a figure fade while a story plays: whoever steps forward to talk mustn't stand there twice.</summary>
    public static void MakeRoom(Node figure) => figure.Alpha = Math.Clamp(figure.Alpha + (isPlaying ? -0.1f : 0.1f), 0, 1);

    public static string GetScenarioName(StoryType type, int scenarioId) => type switch
    {
        StoryType.Main => "quest_",
        StoryType.Event => "event_",
        StoryType.Chara => "chara_",
        StoryType.Tutorial => "tutorial_",
        _ => "test_",
    } + scenarioId.ToString("D4");

    public static string GetURL(string folder) => Urls._asset_bundle + ContentKind.Story.Folder + folder;

    public static string GetViewerName(StoryType type, int storyId)
        => type == StoryType.Main && storyId == Prologue ? StoryViewer.ForPrologues : StoryViewer.Usual;

    public IEnumerator IEPlay(StoryType type, int scenarioId, int storyId, bool isAdditiveToScene, bool isSimple)
    {
        if (isPlay)
        {
            Faults.Report("別のシナリオが再生中です。");
            yield break;
        }

        isPlay = true;
        this.isAdditiveToScene = isAdditiveToScene;
        World!.Input.Pointer.SpoilClick();
        var cover = isAdditiveToScene ? null : SequenceManager.instance?.fadeUI;

        if (cover is not null)
            yield return cover.IEFade(true, Color.Black);

        DisableScene();
        yield return Wait.While(() => isLoading);

        if (adv is null)
            yield return IELoading(type, scenarioId, storyId, isAdditiveToScene, isSimple);

        if (!isError && adv is { } player)
        {
            player.JumpScenario(storyName);
            yield return Wait.Until(() => player.IsStarted || player.IsEndScenario);

            if (cover is not null)
                yield return cover.IEFade(false, Color.Black);

            yield return Wait.Until(() => player.IsEndScenario);
        }

        DiscardViewer();
        EnableScene();

        if (cover is not null)
        {
            cover.Cover = 1;
            yield return cover.IEFade(false, Color.Black);
        }

        isPlay = false;
    }

    /// <summary>Makes a story ready without showing it, so that its play begins at once.</summary>
    public IEnumerator IELoading(StoryType type, int scenarioId, int storyId, bool isAdditiveToScene = false, bool isSimple = false)
    {
        (isError, isLoading) = (false, true);
        DiscardViewer();

        if (PopupManager.instance?.Templates.Make(GetViewerName(type, storyId)) is not StoryViewer viewer)
        {
            Faults.Report("アセットバンドルのロードに失敗");
            (isError, isLoading) = (true, false);
            yield break;
        }

        (obj, adv) = (Add(viewer), viewer.Player);
        viewer.IsActive = true;
        viewer.Selecter.SetTransparentBG(isAdditiveToScene);

        if (isSimple)
            viewer.Selecter.SetSimple();

        storyName = $"Story{storyId}";
        var scenario = GetScenarioName(type, scenarioId);
        yield return Run(new ScenarioStarter(GetURL(scenario), scenario).LoadEngineAsync(adv, storyName, OnBootFailed));
        isLoading = false;
    }

    // The scene is only made invisible: switching it off would end the routine that waits for the story.
    public void DisableScene()
    {
        if (!isAdditiveToScene)
            objs.AddRange(World!.Scenes.Stage.Children.Where(scene => scene.Alpha > 0));

        objs.ForEach(scene => scene.Alpha = 0);
        currentBGM = SoundManager.instance?.currentBgmCurName;
    }

    public void EnableScene()
    {
        if (isAdditiveToScene)
            return;

        objs.ForEach(scene => scene.Alpha = 1);
        objs.Clear();
        SoundManager.PlayBgm(currentBGM ?? "");
    }

    // A scene change takes the story's pictures and tables away, so the story ends with its scene.
    public override void Update(float seconds)
    {
        if (World!.Scenes.Current != SceneName.Loading || (!isPlay && obj is null))
            return;

        StopRoutines();
        DiscardViewer();
        objs.Clear();
        isPlay = isLoading = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        AndroidBackEvent.IsScreenTaken = () => isPlaying;
    }

    // A viewer that couldn't start is thrown away, so that the next story tries anew.
    private void OnBootFailed()
    {
        Faults.Warn("エンジンのロードに失敗しました。");
        isError = true;
        DiscardViewer();
    }

    private void DiscardViewer()
    {
        obj?.Destroy();
        (obj, adv) = (null, null);
    }
}
