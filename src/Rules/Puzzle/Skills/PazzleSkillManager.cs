using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>What the rest of the play asks about the unit's skill.</summary>
public sealed class PazzleSkillManager(PazzleManager stage)
{
    private const int AddScoreSkill = 1;
    private const float OrbTime = 0.6f;

    /// <summary>A skill is running: nobody aims or swaps meanwhile.</summary>
    public bool isSkill { get; set; }

    /// <summary>An effect that lasts is on.</summary>
    public bool EffectOn { get; private set; }

    public bool isScoreUp { get; set; }

    /// <summary>The skill has changed the bubble to throw.</summary>
    public bool isBubbleChanged { get; set; }

    internal bool IsAddScore => EffectOn && stage.player.skillId == AddScoreSkill;

    public void SetEffectOn() => EffectOn = true;

    public void SetEffectOff() => EffectOn = false;

    /// <summary>Energy flies to the gauge and counts when it arrives.</summary>
    public void createEffobj(PazzleBubble from, int rate)
    {
        stage.scene.OnOrb(from, rate);
        stage.clock.Start(IEOrb(rate));
    }

    internal int AddedScore(PazzleUnit face)
        => face.UnitId == stage.unit.UnitId ? stage.unit.SkillParam0 : stage.unit.SkillParam1;

    private IEnumerator IEOrb(int rate)
    {
        yield return OrbTime;
        stage.player.AddSkillGauge(rate);
    }
}
