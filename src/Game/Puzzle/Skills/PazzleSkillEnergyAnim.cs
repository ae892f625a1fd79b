using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Puzzle.Skills;

/// <summary>Energy that flies from a burst bubble into the skill's gauge. The rules count it at the moment it arrives.</summary>
public sealed class PazzleSkillEnergyAnim : Node
{
    private readonly Vector2 start;
    private readonly Vector2 goal;
    private readonly Node glow;
    private readonly float size;
    private float age;

    public PazzleSkillEnergyAnim(Vector2 start, Vector2 goal, int gaugeRate)
    {
        (this.start, this.goal, Position) = (start, goal, start);
        size = gaugeRate < Const.addSkillGaugeBubble ? 0.6f : 1.1f;
        Scale = Vector2.Zero;
        glow = Add(Motions.Shared.Make("eff_skill_energy")).Find("glow") ?? this;
    }

    public override void Update(float seconds)
    {
        age += seconds;
        var share = Math.Min(age / PazzleSkillManager.OrbTime, 1);

        // The curve first pulls back a little, so the eye is there when the orb darts off.
        Position = Vector2.Lerp(start, goal, Ease.InBack(share));
        Scale = new Vector2(size * Math.Min(1, share * 10));
        glow.Alpha = 1 - (share / 2);

        if (share >= 1)
            Destroy();
    }
}
