/*
 * Checks how a clock turns the time between pictures into whole game steps.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Nodes;

public class StepClockTests
{
    [TestCase(60, Description = "a usual screen")]
    [TestCase(59.94)]
    [TestCase(144)]
    [TestCase(30, Description = "a slow machine")]
    public void GameKeepsItsPaceOnEveryScreen(double picturesPerSecond)
    {
        var clock = new StepClock();
        // The cast binds before the product, so 59.94 gives 590 pictures, about 9.84 seconds, and
        // the margin of 10 allows for that.
        var steps = Enumerable.Range(0, (int)picturesPerSecond * 10).Sum(_ => clock.Advance(1 / picturesPerSecond));

        Assert.That(steps, Is.EqualTo(600).Within(10));
    }

    [Test]
    public void UnevenPicturesStillMoveOneStepEach()
    {
        var clock = new StepClock();
        double[] times = [0.0162, 0.0171, 0.0175, 0.0158, 0.0167, 0.0160];

        Assert.That(times.Select(clock.Advance), Is.All.EqualTo(1));
    }

    [Test]
    public void LongHaltIsNotCaughtUp()
    {
        var clock = new StepClock();

        Assert.That(clock.Advance(60), Is.LessThanOrEqualTo(5));
        // Time beyond the capped steps must not linger, or this ordinary picture would bring
        // several steps.
        Assert.That(clock.Advance(1 / 60.0), Is.EqualTo(1));
    }
}
