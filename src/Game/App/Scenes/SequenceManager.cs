using System.Collections;
using Vivevu.Api;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.App;

/// <summary>The only way from one scene to the next, with everything that has to be unloaded and loaded on the way.</summary>
public sealed class SequenceManager : Singleton<SequenceManager>
{
    /// <summary>Seconds for which the loading view stands alone after the old scene has gone.</summary>
    public const float UnloadPause = 0.05f;

    private readonly float[] loadProgress = new float[2];
    private bool isLockBGM;
    private Routine? change;

    public SequenceManager()
    {
        isDontDestroy = true;
        IsRealTime = true;
        Order = 150;
        Fill();
        sequenceUI = Add(new SequenceUI());
        fadeUI = Add(new FadeUI());
    }

    public SequenceUI sequenceUI { get; }

    /// <summary>The cover in front of everything; screens of one scene use it too.</summary>
    public FadeUI fadeUI { get; }

    public bool isLoading { get; private set; }

    /// <summary>Ends when no scene change is under way, so that the player sees the scene.</summary>
    public static Wait SceneShown => Wait.While(() => instance is { isLoading: true });

    /// <summary>The whole reply to the login, kept until the next scene takes it.</summary>
    public string? login_api_json { get; set; }

    /// <summary>The next change loads the sounds that the server offers.</summary>
    public bool isSoundLoadServer { get; set; }

    public bool isLoginApi => login_api_json is not null;

    public bool isPlayUX => sequenceUI.isPlay;

    public float loadProgressAll => loadProgress.Average(share => Math.Clamp(share, 0, 1));

    public string GetActiveSceneName() => World!.Scenes.Current;

    /// <summary>Changes the scene. A change that still runs gives way.</summary>
    public void NextScene(string name)
    {
        change?.Stop();
        change = Run(IENextScene(name));
    }

    public void NextSceneAndAbLoad(string name) => NextScene(name);

    /// <summary>Keeps the music through the next change, if the new scene plays the same.</summary>
    public void LockBGM() => isLockBGM = true;

    private static bool HasPlayed => Tutorial.GetFlag(Tutorial.MainID.InGame);

    private IEnumerator IENextScene(string name)
    {
        isLoading = true;
        SceneInitializeBase.instance?.OnLeaveScene();

        if (name == SceneName.Home)
            DeliveryDataManager.instance?.ForgetWishes();

        yield return fadeUI.IEFade(true, Color.Black);
        Tutorial.SetTutorialUI(null);

        SoundManager.PlaySe(SE_PACK00.Cue.ALL_PAGE);

        // A change that took the place of another one leaves no scene, and the way back stays what it was.
        if (GetActiveSceneName() != SceneName.Loading)
            DeliveryDataManager.instance?.SetBackScene(GetActiveSceneName());

        sequenceUI.Prepare(TipsTableManager.Get(World!.Random));
        sequenceUI.Open();
        yield return Wait.While(() => sequenceUI.isPlay);
        yield return fadeUI.IEFade(false, Color.Black);

        if (name == SceneName.Home && !isLoginApi)
            yield return IECatchUpWithServer();

        // Until the first stage is played, the way home leads to the map.
        if (Tutorial.GetFlag(Tutorial.MainID.CreateUser) && !HasPlayed && name == SceneName.Home)
        {
            DeliveryDataManager.instance?.SetEventType(0);
            name = SceneName.Quest;
        }

        yield return UnloadScene();
        LeaveEventFor(name);

        if (HasPlayed && AssetBundleManager.instance is { } assets)
        {
            yield return assets.DownloadAssetBundle();
            yield return Wait.While(() => assets.isDownloading);
        }
        else
        {
            yield return null;
        }

        Array.Clear(loadProgress);
        yield return MasterTables.IELoadDataTables(this);

        var opening = World!.Scenes.OpenLater(name);
        yield return opening;

        if (opening.Scene is null)
            throw new InvalidOperationException($"The scene {name} can't be made.");

        Progress(0, 1);

        if (isLoginApi)
            yield return HandOverLogin();

        // A scene that chooses its music by itself does so before the server's sounds are there.
        if (HasPlayed && isSoundLoadServer)
            SoundManager.instance?.AwaitsSheets = true;

        ItemResources.LoadItemSprites();
        yield return WaitForScene();

        yield return fadeUI.IEFade(true, Color.Black);
        yield return LoadSounds(name);
        PlayMusic(name);

        sequenceUI.Close();
        yield return Wait.While(() => sequenceUI.isPlay);
        yield return fadeUI.IEFade(false, Color.Black);
        isLoading = false;
    }

    /// <summary>
    /// Whoever goes home because a call has failed can't know whether it has reached the server,
    /// which knows where the tutorial goes on.
    /// </summary>
    private IEnumerator IECatchUpWithServer()
    {
        if (API.instance is { } api)
            yield return api.IERepeatReports(this);

        if (!Tutorial.GetFlag(Tutorial.MainID.End))
            yield return StaticAPI.IEGetUserData(this);
    }

    /// <summary>Stage progress is read by the selected event, so no scene outside of an event may find one selected.</summary>
    private static void LeaveEventFor(string name)
    {
        if (DeliveryDataManager.instance is not { } board)
            return;

        var isPartOfEvent = name is SceneName.Event or SceneName.Quest or SceneName.Puzzle
            || (name is SceneName.Unit or SceneName.MixingShop && board.GetUnitReturnType() != 0);

        if (!isPartOfEvent && board.GetEventType() != 0)
            board.SetEventType(0);

        if (board.GetEventType() == 0)
            EventResources.instance?.Leave();
    }

    /// <summary>Ends the old scene and everything that only it needed.</summary>
    private IEnumerator UnloadScene()
    {
        World!.Scenes.Open(SceneName.Loading);
        PopupManager.instance?.DropAll();

        // A lasting manager's call outlives the scene. Its reply needs the tables, and the next scene needs its outcome.
        // Another one can begin during the pause: when the old scene ends, or after the reply to the one before.
        do
        {
            yield return Wait.While(() => API.IsReplyDue);
            yield return Wait.RealSeconds(UnloadPause);
        }
        while (API.IsReplyDue);

        // Only now is the old scene gone, which may have halted the time under a popup.
        World.Time.Scale = 1;
        MasterTables.UnloadDataTables();
        AssetBundleManager.instance?.UnloadAssetBundleAll();
        Pictures.Shared.FreeUnseen();

        // In the background, so that the loading view goes on moving.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private IEnumerator HandOverLogin()
    {
        yield return Wait.Until(() => UnitResources.instance is not null);
        StaticAPI.TakeLoginUnits(login_api_json!);
        login_api_json = null;
        isSoundLoadServer = true;
    }

    private IEnumerator WaitForScene()
    {
        yield return Wait.Until(() => SceneInitializeBase.instance is not null);
        var scene = SceneInitializeBase.instance!;

        while (!scene.isFinished)
        {
            if (scene.Failure is { } error)
                throw new InvalidOperationException($"The scene {scene.Name} can't get ready.", error);

            Progress(1, scene.progressAll);
            yield return null;
        }

        Progress(1, 1);
        scene.OnOpenScene();
    }

    private IEnumerator LoadSounds(string name)
    {
        if (!HasPlayed || SoundManager.instance is not { } sound)
            yield break;

        // The manager itself loads, so that a change which gives way leaves no silence behind.
        if (isSoundLoadServer)
        {
            isSoundLoadServer = false;
            yield return sound.Run(sound.LoadCue(isStreamingOnly: false));
        }
        else if (name.Contains(SceneName.Title, StringComparison.Ordinal))
        {
            yield return sound.Run(sound.LoadCue(isStreamingOnly: true));
        }
    }

    private void PlayMusic(string name)
    {
        var scene = SceneInitializeBase.instance!;
        var goesOn = isLockBGM && SoundManager.instance?.currentBgmCurName == scene.bgmCurId.ToString();
        isLockBGM = false;

        // The puzzle and the map choose their music by the stage.
        if (!goesOn && name is not (SceneName.Puzzle or SceneName.Quest))
            scene.PlayBGM();
    }

    private void Progress(int part, float share)
    {
        loadProgress[part] = share;
        sequenceUI.sceneProgressValue = loadProgressAll;
    }
}
