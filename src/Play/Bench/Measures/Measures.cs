namespace Vivevu.Play.Bench;

/// <summary>The figures by which the game is judged, one a line: name, value, unit.</summary>
public static class Measures
{
    public static int Print(Options options)
    {
        using (var frames = new FrameMeasure(options.Content))
        {
            frames.Run();
            Tell("frame.play", frames.Play, "ms");
            Tell("frame.bare", frames.Bare, "ms");
            Tell("frame.bytes", frames.Bytes, "bytes");
        }

        Tell("start.title", StartMeasure.ToTitle(options), "s");
        Tell("headless.speed", HeadlessMeasure.Speed(options.Content), "times");
        Tell("server.call", ServerMeasure.CallInTheMiddle(options.Content), "ms");
        Tell("scroll.worst", ScrollMeasure.Worst(options), "ms");
        return 0;
    }

    private static void Tell(string name, double value, string unit)
        => Console.WriteLine(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{name} {value:0.00} {unit}"));
}
