using System.Diagnostics;
using Vivevu.Engine;

namespace Vivevu.Play.Bench;

/// <summary>Times logic and drawing calls of a scroll through 500 units, whose faces arrive on the way.</summary>
internal static class ScrollMeasure
{
    private const int Frames = 600;

    /// <summary>The milliseconds that 99 of 100 frames stay under.</summary>
    public static double Worst(Options options)
    {
        var folder = Directory.CreateTempSubdirectory("scroll");

        try
        {
            using var session = new Session(options with { Data = folder.FullName, HasWindow = false, Scene = "Cells" }, TextWriter.Null);
            new Driver(session.App.World) { MoveOn = session.Step }.Play(new ScreenOpener(session.App.World).UntilScene("Cells"));
            return Scroll(session.App.World).Order().ElementAt(Frames * 99 / 100);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static IEnumerable<double> Scroll(World world)
    {
        var grid = world.Root.Find<ScrollView>("grid")!;
        var canvas = new Canvas();

        for (var frame = 1; frame <= Frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            grid.VerticalPosition = 1 - ((float)frame / Frames);
            world.Step();
            canvas.Begin(new Box(Vector2.Zero, world.Root.Size), 1);
            world.Draw(canvas);
            yield return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
