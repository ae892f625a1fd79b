/*
 * Checks what a task on the PlayClock may wait for: null is one step, a float is seconds, and
 * anything else throws.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class PlayClockTests
{
    /// <summary>
    /// Half a second makes 30 steps, so a step is a sixtieth of a second.
    /// </summary>
    [TestCase(null, 1)]
    [TestCase(0.5f, 30)]
    public void ATaskWaitsAStepOrSeconds(object? wait, int steps)
    {
        var clock = new PlayClock();
        var task = clock.Start(new[] { wait }.GetEnumerator());

        while (!task.IsDone)
            clock.Tick();

        Assert.That(clock.Steps, Is.EqualTo(steps));
    }

    /// <summary>
    /// Only float counts as seconds, so an int and a double are refused too. Start itself throws,
    /// as it runs the task to its first wait.
    /// </summary>
    [TestCase(2)]
    [TestCase(0.5)]
    [TestCase("soon")]
    public void AnyOtherWaitIsRefused(object wait)
        => Assert.Throws<InvalidOperationException>(() => new PlayClock().Start(new[] { wait }.GetEnumerator()));
}
