using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>A struck honeycomb sends a bee, which throws the next bubbles, anywhere but at its home.</summary>
internal sealed class Bees(PazzleManager stage)
{
    private const int Throws = 3;
    private const float FlightTime = 0.8f;
    private const float AimTime = 0.5f;

    /// <summary>The combo is lost in any case; a bee that is already there doesn't stay longer.</summary>
    public IEnumerator IEDisturb(PazzleBubble honeycomb)
    {
        if (stage.rule.beeTurn == 0)
        {
            honeycomb.SetAnimatorTrigger(2);
            stage.Sound("ST_GIMM14");
            stage.scene.OnBee(BeeMove.Come, honeycomb);
            yield return FlightTime;
            stage.rule.beeTurn += Throws;
        }

        stage.player.isCombo = false;
        stage.player.ClearCombo();
    }

    public IEnumerator IEAim()
    {
        stage.scene.OnBee(BeeMove.Aim, null);
        yield return AimTime;
    }

    /// <summary>One throw is done.</summary>
    public void Count()
    {
        if (stage.rule.beeTurn > 0 && --stage.rule.beeTurn == 0)
            stage.scene.OnBee(BeeMove.Leave, null);
    }
}
