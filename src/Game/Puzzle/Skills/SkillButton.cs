/*
 * Shows the skill gauge as a ring around the partner's face, and takes the tap on it. UpdateGauge
 * handles what happens once per change: the flash, the sound and the light of a full gauge. Update
 * follows the state frame by frame, reading from the play whether the button is enabled, how far
 * the ring is filled and how the face moves. The button keeps no gauge value of its own, only the
 * amount the ring shows at the moment.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>The partner's face in a ring that fills with energy. When it is full it shines, and the face bobs.</summary>
public sealed class SkillButton : SoundButton
{
    /// <summary>
    /// Whole rings per second, so a ring goes from empty to full in 0.4 seconds at the quickest.
    /// </summary>
    private const float FillSpeed = 2.5f;

    private readonly PazzleManager play;
    private readonly Sprite Gauge = new("skill_ring_fill") { Filling = Filling.Clockwise, Amount = 0 };
    private readonly Sprite GaugeMaxAnim
        = new("light_rays") { Size = new(330, 330), Tint = Palette.Gold, IsLight = true, IsActive = false };
    private readonly Sprite GaugeMaxAnim2 = new("skill_ring_full") { Name = "skill_full", IsActive = false };
    private readonly Sprite GaugeMaxLight = new("skill_ring") { Bleach = 1, Filling = Filling.FromBottom, IsActive = false };
    private readonly Sprite face = new() { Size = new(124, 124), Position = new(0, 2) };
    private readonly Label caption = new("スキル", TextStyles.BodyOutlined) { Position = new(0, -70) };
    private readonly Label doubled = new("×2", TextStyles.LargeOutlined.In(Palette.Gold)) { Position = new(-62, 58), IsActive = false };
    private readonly EffectPlayers flashes = new();
    /// <summary>
    /// The clock step of the latest gauge change; -1 lets a change at step 0 flash too.
    /// </summary>
    private long lastFlash = -1;
    private float age;

    public SkillButton(PazzleManager play, UnitBubbleData unit, Action tapped)
        : base(tapped)
    {
        this.play = play;
        (Name, Size) = ("skill", new(160, 160));
        Children = [GaugeMaxAnim, new Sprite("skill_ring"), Gauge, GaugeMaxAnim2, face, GaugeMaxLight, flashes, caption, doubled];
        UnitResources.instance?.getSpriteUnit(
            unit.getUnitCharacterID(), unit.getSelectUnitBubbleImageNumber(), LatePicture.For(face), unitdetail: true);
    }

    /// <summary>
    /// A gauge without a maximum counts as empty, which avoids the division by zero. The cast keeps
    /// the fraction: 30 of 40 gives 0.75, not 0.
    /// </summary>
    private float Share => play.maxSkillGauge > 0 ? (float)play.player.skillgauge / play.maxSkillGauge : 0;

    /// <summary>Flashes for a change of the gauge, and celebrates a full one.</summary>
    public void UpdateGauge()
    {
        // Set before the check below, so the full look is right even when the button is not live
        // and the effects are skipped.
        GaugeMaxAnim.IsActive = GaugeMaxAnim2.IsActive = play.skill.IsFull;

        if (!IsLive)
            return;

        // Orbs that arrive together flash once, or the button would turn white.
        if (lastFlash != play.clock.Steps)
            flashes.Burst("eff_AddGaugeAnim", Vector2.Zero);

        lastFlash = play.clock.Steps;

        if (!play.skill.IsFull)
            return;

        // No earlier state is compared, so each call that finds the gauge full plays this again.
        SoundManager.PlaySe(SE_PACK00.Cue.ST_MAX);
        Run(IEGaugeMax());
    }

    public void Refuse() => face.ShakeHead();

    public override void Update(float seconds)
    {
        base.Update(seconds);
        IsEnabled = play.skill.TakesTap;
        doubled.IsActive = play.skill.isScoreUp;
        face.Grey = play.skill.SuitsStage ? 0 : 1;
        // Moves towards the true share by a limited step, up or down. In a frame of 0.02 seconds
        // the step is at most 0.05, so a ring at 0.2 with a share of 0.8 goes to 0.25.
        Gauge.Amount += Math.Clamp(Share - Gauge.Amount, -FillSpeed * seconds, FillSpeed * seconds);

        age = play.skill.IsPlaySkill ? age + seconds : 0;
        // The absolute value makes each half wave a beat, one about every 0.79 seconds.
        var beat = MathF.Abs(MathF.Sin(age * 4));
        face.Scale = caption.Scale = new Vector2(1 + (0.1f * beat));
        // A full gauge whose skill can't be used yet has age 0, so its rays stay invisible
        // although they are active.
        GaugeMaxAnim.Alpha = age > 0 ? 0.6f + (0.4f * beat) : 0;
        GaugeMaxAnim.Rotation = GaugeMaxAnim2.Rotation = -50 * age;
    }

    // A light runs up the button, and fades.
    private IEnumerator IEGaugeMax()
    {
        (GaugeMaxLight.IsActive, GaugeMaxLight.Alpha, GaugeMaxLight.Amount) = (true, 0.7f, 0);
        yield return GaugeMaxLight.Change(0.17f, share => GaugeMaxLight.Amount = share, Ease.Linear);
        yield return GaugeMaxLight.FadeTo(0, 0.12f);
        GaugeMaxLight.IsActive = false;
    }
}
