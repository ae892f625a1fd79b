/*
 * Runs the measures one after another and prints their figures. Those that draw run inside a
 * MeasureWindow, whose Run returns once PrintDrawn is through, and the others follow after it has
 * closed. One MeasuredGame serves both the rounds and the play, and is disposed before
 * FrameMeasure opens a world of its own.
 */
namespace Vivevu.Play.Bench;

/// <summary>The figures by which the game is judged, one a line: name, value, unit.</summary>
public static class Measures
{
    /// <summary>
    /// At least 2, since the growth is reckoned from the second round.
    /// </summary>
    private const int Rounds = 5;

    public static int Print(Options options)
    {
        using (var window = new MeasureWindow(window => PrintDrawn(options, window)))
            window.Run();

        Tell("start.title", StartMeasure.ToTitle(), "s");
        Tell("headless.speed", HeadlessMeasure.Speed(options.Content), "times");
        Tell("server.call", ServerMeasure.CallInTheMiddle(options.Content), "ms");
        return 0;
    }

    private static void PrintDrawn(Options options, MeasureWindow window)
    {
        // Memory comes first, while the process has done nothing but play.
        using (var game = new MeasuredGame(options, window))
        {
            PrintRounds(new RoundsMeasure(game, window));
            PrintPlay(game);
        }

        var (play, bare) = FrameMeasure.Take(options.Content, window);
        Tell("frame.play", play, "ms");
        Tell("frame.bare", bare, "ms");
    }

    private static void PrintRounds(RoundsMeasure rounds)
    {
        // Filling the array plays the rounds, so it has to come before the slowest times are read,
        // which GoRound gathers.
        double[] memory = [.. Enumerable.Range(0, Rounds).Select(_ => rounds.GoRound())];
        Tell("memory", memory[0], "MB");
        // The first round loads things for the first time and is left out: 300 MB after the second
        // and 330 after the last give 1.10.
        Tell("memory.growth", memory[^1] / memory[1], "times");
        Tell("scene.change", rounds.SlowestChange, "s");
        Tell("scene.change.login", rounds.SlowestLogin, "s");
        Tell("scene.change.others", rounds.SlowestAfterLogin, "s");
        Tell("scene.frame", rounds.LongestFrame, "ms");
    }

    /// <summary>Of the stage and the scroll, the worse one counts.</summary>
    private static void PrintPlay(MeasuredGame game)
    {
        var (stage, idle) = StageMeasure.Take(game);
        var scroll = ScrollMeasure.Take(game);

        // Of 600 sorted frames, Percentile takes the one at index 594, so the five slowest don't
        // count.
        Tell("frame.worst", Math.Max(FrameCost.Percentile(stage, 99), FrameCost.Percentile(scroll, 99)), "ms");
        Tell("frame.bytes", Math.Max(FrameCost.MeanBytes(stage), FrameCost.MeanBytes(scroll)), "bytes");
        Tell("frame.idle", FrameCost.MeanBytes(idle), "bytes");
    }

    /// <summary>
    /// The invariant culture keeps the decimal point on every machine, so 1.5 is printed as 1.50
    /// and never with a comma.
    /// </summary>
    private static void Tell(string name, double value, string unit)
        => Console.WriteLine(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{name} {value:0.00} {unit}"));
}
