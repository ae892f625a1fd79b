using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Downloads;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Items;
using Vivevu.Puzzle.Popups;
using Vivevu.Puzzle.Skills;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Play;

/// <summary>The puzzle's scene: fetches the stage, begins the play on the server, and builds the board.</summary>
[Scene(SceneName.Puzzle)]
public sealed class SceneInitializePazzle : SceneInitializeBase
{
    /// <summary>The pictures and effects that every stage needs.</summary>
    public static readonly IReadOnlyList<string> Files =
    [
        "board", "effects", "interface",
        "eff_bubble_break", "eff_bubble_mark", "eff_piece_break", "eff_bobble_lost", "eff_wall_hit", "eff_guide_hold_c",
        "eff_bubble_remaining", "eff_stage_clear", "eff_stage_clear_0", "eff_stage_clear_1", "eff_stage_clear_2",
        "eff_skill_bomb_a", "eff_skill_thunder", "eff_chapter_clear", "eff_guide_hold_d", "eff_bg_effect",
        "eff_bubble_smoke", "eff_bubble_brint", "eff_rainbow", "eff_rescue", "eff_timer_blast", "eff_standby", Fireworks.Effect,
    ];

    private PazzleStageData? stage;
    private PlayedStage? played;
    private Routine? piecePages;
    private bool isStartAPISuccess;

    private static int Mode => DeliveryDataManager.instance?.GetEventType() ?? 0;

    private static int StageId => DeliveryDataManager.instance?.GetStageId() ?? 0;

    // Between two pages about pieces the server is told of the first, and the player can't shoot either.
    private bool IsHalted => PopupPazzlePause.isPause || PopupManager.instance is { IsHalting: true }
        || StoryManager.isPlaying || piecePages is { IsRunning: true };

    public override void OnOpenScene()
    {
        if (played is not null)
            played.Play.Begin();
        else if (EventResources.HasEnded)
            StageEnd.TellEventOver();
        else
            StageEnd.CriticalError();
    }

    public override void OnLeaveScene() => played?.IsLeaving = true;

    // Worked out anew in each frame, so that no order of popups can leave the game halted.
    public override void LateUpdate(float seconds) => World!.Time.Scale = IsHalted ? 0 : 1;

    protected override IEnumerator IEInitScene()
    {
        var common = Run(IELoad(AB_Category.Main, Files));

        if (Mode == (int)EventType.MiniMap)
            yield return EventStageTableManager.IELoadAssetBundle();
        else if (Mode == (int)EventType.ClearLoop)
            yield return IELoad(AB_Category.Main, [PopupPazzleResult.ClearLoopPicture]);

        yield return IELoadStage();
        yield return common;
        progressScene = 0.1f;
        yield return StaticAPI.IEPazzleStart(this, Mode, StageId, isStarted => isStartAPISuccess = isStarted);

        if (!isStartAPISuccess)
            yield break;

        if (!Tutorial.GetFlag(Tutorial.MainID.InGame))
            Add(new PazzleTutorial { Name = "InGame_Tutorial" });

        var player = new PlayerOrder(stage!);
        var voice = Run(SoundManager.IEPrepareVoice(player.Unit.getUnitCharacterID()));
        var field = Run(IELoad(AB_Category.Main, [.. FieldFrame.PicturesOf(stage!), .. SkillView.FilesOf(player)]));
        var figure = Run(AssetBundleManager.instance!.GetShooterPrefab(player.Figure, found => player.Figure = found));
        yield return IELoad(AB_Category.Chara, player.Files);
        yield return figure;
        yield return field;
        yield return voice;

        var view = Add(new PazzleView(player.Order, player.Looks, player.Figure, new Random(World!.Random.Next())));
        yield return SkillView.IEInitSkillEffect(view, player);
        view.Opening = () => IEShowRule(played!);
        view.Header.ShowStage(StageId);
        view.Tutorials = () => PlayTurorial(view);
        played = new PlayedStage(this, view, player, StageId);
        yield return ItemView.IECreateItemButtons(view);
        Motions.Shared.ReadAll();
        progressScene = 0.2f;
    }

    protected override void OnDestroyed()
    {
        PlaySession.Stage = null;
        base.OnDestroyed();
    }

    // Runs on the play's clock, which rests while a popup is open.
    private static IEnumerator IEShowRule(PlayedStage played)
    {
        var card = PopupManager.Show<PopupPuzzleRule>();
        card.Setup(played);

        while (card.IsLive)
            yield return null;

        yield return 0.2f;
    }

    private void PlayTurorial(PazzleView view)
    {
        if (PazzleTutorial.instance is { } guide)
            guide.Begin(view);
        else
            piecePages = PieceTutorials.Play(this, view.Play.pazzle);
    }

    private static IEnumerator IELoad(AB_Category category, IEnumerable<string> names)
        => AssetBundleManager.instance!.IECachAssetBundles(category, names);

    private IEnumerator IELoadStage()
    {
        while (true)
        {
            yield return StageDownload.IETry(StageId, found => stage = found);

            if (stage is not null)
                yield break;

            yield return StageDownload.IEAskRetry();
        }
    }
}
