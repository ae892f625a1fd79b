using System.Diagnostics;
using Vivevu.Engine;

namespace Vivevu.Tests;

internal static class WorldSteps
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>Plays frames until something has come from another thread, which takes real time however fast they go by.</summary>
    public static void StepUntil(this World world, Func<bool> hasCome)
    {
        for (var watch = Stopwatch.StartNew(); !hasCome() && watch.Elapsed < patience; Thread.Yield())
            world.Step();

        Assert.That(hasCome(), "nothing came in time");
    }
}
