using Vivevu.Engine;

namespace Vivevu.Puzzle.Board;

/// <summary>Energy that flies from a burst bubble into the skill.</summary>
public sealed class EnergyOrb(Vector2 start, Vector2 goal, float swing) : Sprite("mote")
{
    private const float FlightTime = 0.6f;

    private float age;

    public override void Update(float seconds)
    {
        age += seconds;
        var share = Math.Min(age / FlightTime, 1);

        // The curve first pulls back a little, so the eye is there when the orb darts off.
        Position = Vector2.Lerp(start, goal, Ease.InBack(share)) + new Vector2(Ease.Wave(share) * swing, 0);
        Scale = new Vector2(1.4f - (0.6f * share));
        IsLight = true;

        if (share >= 1)
            Destroy();
    }
}
