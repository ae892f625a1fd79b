/*
 * Plays the level-up effect around the unit's picture and has the banner tell the gains.
 * IEOnLoading loads the effect once, sets the still picture, prepares the banner and starts
 * StartReinforceAnim, which waits for the scene to finish loading. The effect then sends a cue
 * named "grown", and OnCue starts the banner and swaps the picture for the moving figure. Without
 * the picture sprite the banner is started directly. A tap leads to the result page at any point.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The celebration after a level-up: light gathers in the unit, bursts, and it cheers until the player taps.</summary>
[Template("Prefab/Unit/Menu/Unit_02_Reinforce_Exec")]
public sealed class UnitMainMenuReinforceExec : UnitMainMenuBase
{
    private const string Effect = "eff_unit_reinforce";

    private readonly Node stage;
    private readonly LoadedFigure figure = new() { IsActive = false };
    private readonly GrowthBanner banner;
    private MotionPlayer? charaAnimator;
    private Sprite? imgChara;
    private Sprite? imgCharaSub;

    public UnitMainMenuReinforceExec()
    {
        isViewFotter = false;
        Children =
        [
            new Panel { FillsParent = true, Tint = Palette.Night, Alpha = 0.6f },
            stage = new Node { Position = new(0, 90) },
            banner = new GrowthBanner(),
            new Button(OnButtonScreen) { Name = "go_on", FillsParent = true },
            new AndroidBackEvent(OnButtonScreen),
        ];
    }

    /// <summary>
    /// The number of a value is the name of the effect's trigger: "0", "1" or "2". Reordering the
    /// values would start the wrong animation.
    /// </summary>
    public enum AnimType
    {
        Unit,
        Skill,
        Both,
    }

    public override IEnumerator IEOnLoading()
    {
        var (unit, info) = (SelectedUnit, UnitInfoControl.instance!);
        var (character, skin) = (unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber());

        // The effect stays on the stage between visits; loading it again would add a second one
        // beside it.
        if (charaAnimator is null)
            yield return IELoadEffect();

        // A missing effect leaves the banner, which tells all that matters.
        if (imgChara is not null && imgCharaSub is not null)
        {
            (imgChara.IsActive, figure.IsActive) = (true, false);
            UnitResources.instance!.getSpriteMainUnit(character, skin, LatePicture.For(imgChara, shown => imgCharaSub.Source = shown.Name));
            yield return figure.Show(character, skin);
        }

        // Has to come before the coroutine below, which may lead to banner.Play, and Play reads
        // the gains that Prepare stores.
        banner.Prepare(unit, info.GetBeforeExp(), info.GetBeforeSkillExp());
        // Compares the unit's present experience with the values kept from before the training.
        // The default covers growth in both, and also growth in neither.
        Run(StartReinforceAnim((unit.getUnitExp() > info.GetBeforeExp(), unit.getUnitSkillExp() > info.GetBeforeSkillExp()) switch
        {
            (true, false) => AnimType.Unit,
            (false, true) => AnimType.Skill,
            _ => AnimType.Both,
        }));
        ShowBars(false);
    }

    public IEnumerator StartReinforceAnim(AnimType type)
    {
        yield return Wait.Until(() => SceneInitializeUnit.isLoadEnd);

        if (imgChara is null)
            banner.Play();
        else
            charaAnimator?.Trigger($"{(int)type}");
    }

    public void OnButtonScreen()
    {
        // The running effects are stopped before the tap sound is played; the other way round, the
        // tap would be cut off too.
        SoundManager.SeStop();
        UiSound.Play(UiSound.Button);
        charaAnimator?.Play("ReinforceStay", fade: 0.15f);
        Open(SceneInitializeUnit.MenuIndex.Unit_03_Reinforce_Result);
    }

    protected override void OnDisabled() => ShowBars(true);

    private static void ShowBars(bool state)
    {
        // The page can be disabled while another scene is the current one, and then the unit
        // scene's header and footer are left alone.
        if (App.SceneInitializeBase.instance is not SceneInitializeUnit)
            return;

        SceneInitializeUnit.ChangeHeaderActive(state);
        SceneInitializeUnit.ChangeFotterActive(state);
    }

    private IEnumerator IELoadEffect()
    {
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, Effect);

        charaAnimator = stage.Add(Motions.Shared.Make(Effect));
        charaAnimator.Cued += OnCue;
        imgChara = charaAnimator.Find<Sprite>("CharacterBase");
        imgCharaSub = charaAnimator.Find<Sprite>("Character");
        imgCharaSub?.Bleach = 1;
        charaAnimator.Find("figure")?.Add(figure);
    }

    // Under the white of the flash, the still picture gives way to the living figure.
    private void OnCue(MotionCue cue)
    {
        if (cue.Name != "grown")
            return;

        banner.Play();
        UnitInfoControl.StartOtomoVoice(SelectedUnit.getUnitCharacterID());

        // If the figure did not load, the still picture stays on view to the end. A figure is
        // requested in IEOnLoading after both pictures were found, which is what the
        // null-forgiving use of imgChara below rests on.
        if (figure.Figure is not { } living)
            return;

        (imgChara!.IsActive, figure.IsActive) = (false, true);
        living.Play("04_clear_common");
    }
}
