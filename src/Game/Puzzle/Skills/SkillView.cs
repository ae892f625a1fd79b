/*
 * Connects the skill rules with everything the screen shows of them. IEInitSkillEffect loads the
 * files and creates the view, whose constructor spreads its parts over the footer, the field and
 * the guide and registers itself as the scene of play.skill. From then on the rules call in
 * through the scene methods, which pass the work to the button, the effects, the movie or the
 * shake. In the other direction OnTap checks a tap and leads to OnSkill, directly or through the
 * popup. Routines that the play must wait for are wrapped by IEOnScreen.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Board;
using Vivevu.Puzzle.Play;
using Vivevu.Puzzle.Tutorials;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>The partner's skill on the screen: its button, the energy that fills it, the cut-in, and the effects in the field.</summary>
public sealed class SkillView : Node, ISkillScene
{
    private static readonly string[] files = ["skill", "eff_skill_energy", "eff_AddGaugeAnim", "eff_point_in_light", "eff_point_out_light"];

    private readonly PazzleView view;
    private readonly PazzleManager play;
    private readonly UnitBubbleData unit;
    private readonly SkillButton button;
    private readonly SkillEffects effects;
    private readonly Node orbs = new();
    private readonly Panel BlackMask = new() { FillsParent = true, Tint = Color.Black, Alpha = 0, IsActive = false, CatchesTouch = true };
    private readonly PazzleSkillMovie pazzleSkillMovie;
    private readonly BoardShake shake;
    private readonly SkillStorm storm;

    private SkillView(PazzleView view, PlayerOrder player)
    {
        (this.view, play, unit) = (view, view.Play, player.Unit);
        FillsParent = true;
        Children = [orbs, BlackMask, pazzleSkillMovie = new PazzleSkillMovie(unit), shake = new BoardShake(view.Camera)];
        storm = Add(new SkillStorm(view.Camera));
        // The button lives in the footer and the effects in the field, not below this node, so
        // places have to be converted between them.
        button = view.Footer.Skill.Add(new SkillButton(play, unit, OnTap));
        effects = view.FieldNode.Add(new SkillEffects(play, unit));
        // Taking the board's own index puts the glow directly before the board; the field must
        // already contain it.
        view.FieldNode.Children.Insert(view.FieldNode.Find("board")!.SiblingIndex, new SpecialShotGlow(play, player.Looks));
        view.Guide.Add(new SkillRangeView(play));
        // The rules can call this view from here on, so it comes after the button and effects
        // exist.
        play.skill.scene = this;
        PazzleTutorial.instance?.AddTutorialUI(PazzleTutorial.Skill, TutorialTargetUI.On(button));
    }

    public static IEnumerable<string> FilesOf(PlayerOrder player) => files.Concat(SkillEffects.FilesOf(player.Unit));

    /// <summary>Loads all that the partner's skill will show, and joins the play.</summary>
    public static IEnumerator IEInitSkillEffect(PazzleView view, PlayerOrder player)
    {
        // The bundles come first, because the constructor already sets up players for the unit's
        // effects.
        yield return AssetBundleManager.instance!.IECachAssetBundles(AB_Category.Main, FilesOf(player));
        yield return view.Add(new SkillView(view, player)).pazzleSkillMovie.IESetPrefabAndTex();
    }

    /// <summary>Darkens the stage for a thunderstorm, while its clock stands still.</summary>
    public IEnumerator IEPlayStorm()
    {
        play.rule.isTimerStop = true;
        // The movie is handed over as a routine that has not begun; the storm starts it after its
        // first tremble.
        yield return IEInTheDark(storm.IEPlay(pazzleSkillMovie.StartSkillMovie(unit.GetSkill())));
        play.rule.isTimerStop = false;
    }

    /// <summary>
    /// The amount of change is not needed, as the button reads the gauge from the play.
    /// </summary>
    public void OnGauge(int change) => button.UpdateGauge();

    /// <summary>
    /// Both ends are brought into the space of the orbs node, since the bubble is in the field and
    /// the button in the footer. The energy only decides the size of the orb here.
    /// </summary>
    public void OnOrb(PazzleBubble from, int energy)
    {
        var (start, goal) = (orbs.ToLocal(view.ToScreen(from.FieldPosition)), orbs.ToLocal(button.WorldPosition));
        orbs.Add(new PazzleSkillEnergyAnim(start, goal, energy));
    }

    public IEnumerator IELog() => IEOnScreen(StaticAPI.IEPazzleLog(this, false, false, false, false, use_skill: true));

    public IEnumerator IECutin() => IEOnScreen(IESkillAnimation());

    public float Play(SkillEffect effect, System.Numerics.Vector2 place) => effects.Play(effect, place.ToPixels());

    public bool IsDark => effects.IsDark;

    public void OnCharged() => effects.Charge();

    public void OnChargedShot() => effects.Release();

    public void OnBlasted(PazzleBubble piece) => effects.Blast(piece);

    public void OnQuake() => shake.Begin();

    // A won stage hides the button, and what flies to it.
    public override void Update(float seconds) => orbs.IsActive = view.Footer.IsActive;

    private void OnTap()
    {
        // Done before the checks, so even a tap that leads to nothing resets the aim's input.
        view.Aim.ResetInputTypeB();

        // TakesTap is asked again, because the button's enabled state dates from its last Update.
        if (!play.skill.TakesTap || view.IsStopped || !PazzleTutorial.Allows(PazzleTutorial.Phase.Skill))
            return;

        // Without the popup the skill is tried at once, and a false from OnSkill makes the face
        // shake.
        if (PopupPazzleSkill.IsWanted)
            PopupManager.Show<PopupPazzleSkill>().Setup(unit, play.skill);
        else if (!play.skill.OnSkill())
            button.Refuse();
    }

    private IEnumerator IESkillAnimation()
    {
        // The voice runs on the play's clock and is not waited for, so it may outlast the movie or
        // end before it.
        play.clock.Start(new PazzleSoundManager(play).PlayRandomSkillVoice(World!.LookRandom));
        yield return IEInTheDark(pazzleSkillMovie.StartCutinMovie());
    }

    private IEnumerator IEInTheDark(IEnumerator show)
    {
        BlackMask.IsActive = true;
        // Not waited for: the show begins while the stage is still darkening.
        BlackMask.FadeTo(0.5f, 0.15f);
        yield return show;
        // This fade is waited for, so the mask is switched off, and stops catching touches, only
        // once it is invisible.
        yield return BlackMask.FadeTo(0, 0.1f);
        BlackMask.IsActive = false;
    }

    /// <summary>Lets the play's clock wait for a routine of the screen.</summary>
    private IEnumerator IEOnScreen(IEnumerator steps)
    {
        // The steps run as a routine of this node, so their own waits are handled there and the
        // caller sees nothing but empty yields until they end.
        var routine = Run(steps);

        while (routine.IsRunning)
            yield return null;
    }
}
