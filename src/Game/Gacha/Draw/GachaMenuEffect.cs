/*
 * Runs the show between a draw and its result menu. IEOnLoading resets the state and fetches the
 * motion for the cut scenes; OnMenuStart then starts one routine that goes through door, movie and
 * prizes in turn and opens the result at the end. Taps don't steer that routine directly: they
 * raise flags, which the step now waiting polls. A step raises isSkipOk once it listens and lowers
 * it with isSkip when it is done, so one tap ends one step. Whatever failed to load leaves its
 * step out, and the routine still reaches the result.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>
/// The show of a draw: a door that opens on a tap, the movie, and a cut scene for each prize. A tap skips one of them, the button all.
/// The prizes are the player's already, so whatever can't be shown is left out on the way to the result.
/// </summary>
[Template("Prefab/Gacha/Menu/Gacha_01_Effect")]
public sealed class GachaMenuEffect : SceneSubMenuBase
{
    private const float HintTime = 1.3f;
    private const float AuraTime = 5;
    private const float PauseTime = 0.1f;

    private readonly Node stage;
    private readonly GachaMoviePlayer moviePlayer;
    private readonly MotionPlayer imgStart;
    private readonly Node prompt;
    private readonly Label nextHint;
    private readonly GameButton btnSkipFull;
    private GachaEffectBinder? bundle;
    private bool isStart;
    private bool isSkipOk;
    private bool isSkip;
    private bool isSkipFull;

    public GachaMenuEffect()
    {
        (isViewHeader, isViewFotter) = (false, false);
        Fill();
        Children =
        [
            new GachaMenuEffectSingleton(this),

            // Movie and cut scenes begin and end in white, and this shows between them.
            new Panel { FillsParent = true },
            stage = new Node(),
            moviePlayer = new GachaMoviePlayer(),
            prompt = new Node
            {
                Anchor = Corner.Bottom,
                Position = new(0, 230),
                Children = [new Sprite("draw_ribbon") { Name = "words", Children = [new Label("タップで あける", TextStyles.Title)] }],
            },
            nextHint = new Label("タップで つぎへ", TextStyles.NoteOutlined.In(Palette.Cream)) { Anchor = Corner.Bottom, Position = new(0, 40) },
            new Button(OnSkip) { Name = "screen", FillsParent = true, Children = [new AndroidBackTarget()] },
            btnSkipFull = new GameButton("スキップ", ButtonTone.Cream, OnSkipFull)
            {
                Anchor = Corner.TopRight,
                Position = new(-89, -49),
                Size = new(150, 66),
                Sound = null,
            },
        ];
        imgStart = prompt.Add(new MotionPlayer(LastingMotions.Find("gacha_prompt"), prompt));
    }

    /// <summary>The unit of the cut scene that runs, whose voice is heard in it.</summary>
    public UnitTable.Master? current_unit { get; private set; }

    /// <summary>Whether the button that skips everything is offered.</summary>
    public bool isSkipOkFull
    {
        get => btnSkipFull.IsActive;
        set => btnSkipFull.IsActive = value;
    }

    /// <summary>The most stars among the prizes; 0 without a unit.</summary>
    public static int GetMaxRarity(IEnumerable<GachaPrize> prizes) => prizes.Select(prize => prize.Rarity).DefaultIfEmpty().Max();

    public override IEnumerator IEOnLoading()
    {
        // A later draw may load the same menu again, so nothing of the last show may remain.
        // isSkipFull in particular is lowered only here.
        prompt.IsActive = nextHint.IsActive = isSkipOkFull = false;
        isStart = isSkipOk = isSkip = isSkipFull = false;
        moviePlayer.IsActive = true;
        SoundManager.PlayBgm(BGM_PACK00.Cue.BGM29_UI_GACHA);

        // The binder of an earlier load is kept and used again. Without an asset manager it stays
        // null, and the cut scenes are left out.
        if (bundle is not null || AssetBundleManager.instance is not { } assets)
            yield break;

        // The load runs as a routine of its own, so that the wait for it can give up after
        // Patience's limit.
        var loading = Run(assets.IEGetAssetBundle<ObjectTemplate>(null, AB_Category.Main, GachaEffectBinder.Effect));
        yield return Patience.Until(() => !loading.IsRunning);

        // Finds nothing if the load failed or took too long. The binder then stays null, and the
        // next load tries again.
        if (Motions.Shared.Find(GachaEffectBinder.Effect) is { } sheet)
            bundle = stage.Add(new GachaEffectBinder(sheet));
    }

    public override void OnMenuStart() => Run(IEPlayCutScenes(GachaResources.instance!.Result));

    public void OnSkip()
    {
        // Taps between two steps are dropped, as is a second tap before the step has noticed the
        // first.
        if (!isSkipOk || isSkip)
            return;

        isSkip = true;

        // The tap at the door comes before isStart is set, so it gets no button sound.
        if (isStart)
            UiSound.Play(UiSound.Button);
    }

    public void OnSkipFull()
    {
        if (!isSkipOkFull || isSkipFull)
            return;

        // isSkip ends the wait that runs now; isSkipFull stays up and keeps the later timelines
        // from starting.
        isSkip = isSkipFull = true;
        UiSound.Play(UiSound.Button);
    }

    /// <summary>
    /// With the unit gone, a voice cue that still asks for one gets none.
    /// </summary>
    protected override void OnDisabled() => (CuePlayableAsset.Channel, current_unit) = (0, null);

    /// <summary>A sound that tells the best rarity of the draw, also where the movie promises less.</summary>
    private static IEnumerator UIGachaSeStart(int best)
    {
        // Runs beside the movie, which stops it if a skip comes sooner than this delay.
        yield return Wait.Seconds(HintTime);
        SoundManager.PlaySe(best >= 4 ? SE_PACK00.Cue.UI_GACHA2 : SE_PACK00.Cue.UI_GACHA1);
    }

    private IEnumerator IEPlayCutScenes(IReadOnlyList<GachaPrize> prizes)
    {
        var best = GetMaxRarity(prizes);

        // The lantern gets a drawn rarity that may be below the best: a best of 5 can promise 1, 4
        // or 5. An empty list counts as a single draw.
        yield return moviePlayer.Initialize(isSingle: prizes.Count < 2, GachaTier.Draw(best, World!.Random).Rarity);

        // A movie that couldn't be readied is finished already, so door and movie are both passed
        // over.
        if (moviePlayer.IsPlaying)
            yield return IEWaitAtDoor();

        // Set also without a movie, so that the cut scenes can still be skipped as a whole.
        isStart = isSkipOkFull = true;

        if (moviePlayer.IsPlaying)
            yield return IEPlayMovie(best);

        moviePlayer.IsActive = prompt.IsActive = false;

        foreach (var prize in prizes)
        {
            // Asked anew for each prize, so a full skip during one leaves out all that follow.
            if (bundle is not null && !isSkipFull)
                yield return IEPresent(bundle, prize);
        }

        SingleAnimator.instance?.Play("quickin");
        SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_02_Result, isQuick: true);
    }

    private IEnumerator IEWaitAtDoor()
    {
        prompt.IsActive = isSkipOk = true;
        yield return Wait.Until(() => isSkip);

        // Lowers the flag of the tap that opened the door, or the movie would be skipped by it at
        // once.
        isSkip = isSkipOk = false;
        imgStart.Play("start", fade: 0.1f);
    }

    private IEnumerator IEPlayMovie(int best)
    {
        moviePlayer.OnStartMovieTap();
        SoundManager.PlaySe(SE_PACK00.Cue.UI_GACHA0);

        var hint = Run(UIGachaSeStart(best));
        var aura = After(AuraTime, () => SoundManager.PlaySe(SE_PACK01.Cue.ADV_AURA1));

        isSkipOk = true;
        // Ends when the movie player notes the end of its clip, or on a skip.
        yield return Wait.While(() => moviePlayer.IsPlaying && !isSkip);

        isSkip = isSkipOk = false;
        // After an early skip these sounds would otherwise still come, over the cut scenes.
        hint.Stop();
        aura.Stop();
        moviePlayer.Finish();
    }

    private IEnumerator IEPresent(GachaEffectBinder effect, GachaPrize prize)
    {
        var cutScene = effect.CutSceneOf(prize);

        // Set before the timelines play, since their voice cues read it. It is null for an item.
        current_unit = prize.Unit;
        yield return cutScene.IESetup(prize, this);
        yield return Wait.Seconds(PauseTime);

        // The lead-in takes its line from the cut scene, so this must follow the set-up.
        if (effect.SetupLeadIn(cutScene))
            yield return IEPlayTimeline(effect.timelineHigh);

        yield return IEPlayTimeline(cutScene);
        yield return Wait.Seconds(PauseTime);
    }

    private IEnumerator IEPlayTimeline(GachaTimeline timeline)
    {
        // A full skip may have come during the set-up or the lead-in; the timeline then isn't
        // shown at all.
        if (isSkipFull)
            yield break;

        timeline.Play();
        yield return null;

        isSkipOk = nextHint.IsActive = true;
        yield return Wait.While(() => timeline.IsPlaying && !isSkip);

        isSkip = isSkipOk = nextHint.IsActive = false;
        // A skipped timeline jumps to its last picture, which stays for one frame before it is
        // hidden.
        timeline.SeekToEnd();
        yield return null;

        timeline.IsActive = false;
    }
}
