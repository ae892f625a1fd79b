using System.Diagnostics;

namespace Vivevu.Play.Bench;

/// <summary>What a frame has cost the game's thread.</summary>
internal readonly record struct FrameCost(double Milliseconds, long Bytes)
{
    public static FrameCost Of(Action frame)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        frame();
        return new(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// <summary>The milliseconds that so many of 100 frames stay under.</summary>
    public static double Percentile(IReadOnlyList<FrameCost> frames, int percent)
        => frames.Select(frame => frame.Milliseconds).Order().ElementAt(frames.Count * percent / 100);

    public static double MeanBytes(IReadOnlyList<FrameCost> frames) => frames.Average(frame => frame.Bytes);
}
