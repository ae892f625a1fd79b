using System.Diagnostics;
using Vivevu.Engine;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Play.Bench;

/// <summary>Times a stage that is played to its end without a window.</summary>
internal static class HeadlessMeasure
{
    private const int Plays = 5;

    /// <summary>How many seconds of play pass in one second.</summary>
    public static double Speed(string content)
    {
        // The first plays warm the code up.
        Play(content);
        Play(content);

        var start = Stopwatch.GetTimestamp();
        var seconds = Enumerable.Range(0, Plays).Sum(_ => Play(content));
        return seconds / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static double Play(string content)
    {
        using var world = new World();
        var view = SamplePlay.Open(world, content);
        var player = new AutoPlayer(view.Play, slips: 0.3f);

        while (!view.Play.IsOver)
        {
            player.Move();
            world.Step();
        }

        return world.Time.RealSeconds;
    }
}
