using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Puzzle.Skills;

/// <summary>
/// A thunderstorm over the whole stage: the ground trembles, a movie plays, and lightning strikes. It changes no piece.
/// No skill calls it; theirs are the effects beside it.
/// </summary>
public sealed class SkillStorm(CameraDrawShift camera) : Node
{
    private const int Strikes = 4;
    private const float StrikeGap = 1.5f;
    private const float ThunderDelay = 0.2f;
    private const float ThunderTime = 0.3f;
    private const float RumbleTime = 1;
    private const float LongestStep = 20;

    private static readonly Vector2[] targets = [new(-200, 200), new(0, 200), new(200, 200)];
    private static readonly Vector2[] sides = [Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY];

    private readonly EffectPlayers bolts = new();

    public IEnumerator IEPlay(IEnumerator movie)
    {
        yield return IETremble(RumbleTime);
        yield return movie;
        var target = World!.LookRandom.Next(targets.Length);

        for (var strike = 0; strike < Strikes; strike++)
        {
            // Never twice in the same place.
            target = (target + World.LookRandom.Next(1, targets.Length)) % targets.Length;
            bolts.Burst("eff_skill_thunder", targets[target], size: 2.5f);
            yield return Wait.Seconds(ThunderDelay);
            Run(IETremble(ThunderTime));
            yield return Wait.Seconds(StrikeGap - ThunderDelay);
        }
    }

    protected override void OnCreated() => Add(bolts);

    private IEnumerator IETremble(float seconds)
    {
        for (; seconds > 0; seconds -= GameTime.Step)
        {
            camera.SetDistance(sides[World!.LookRandom.Next(sides.Length)] * LongestStep * World.LookRandom.NextSingle());
            yield return null;
        }

        camera.SetDistance(Vector2.Zero);
    }
}
