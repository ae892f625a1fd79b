namespace Vivevu.Content.Pictures;

/// <summary>Places rectangles on one page, each as low as it gets on the ones already there.</summary>
public sealed class Skyline(int width, int height)
{
    // The upper edge of what is placed so far, from left to right.
    private readonly List<(int X, int Y, int Width)> steps = [(0, 0, width)];

    public int UsedWidth { get; private set; }

    public int UsedHeight { get; private set; }

    public bool TryPlace(int w, int h, out int x, out int y)
    {
        var best = -1;
        (x, y) = (0, int.MaxValue);
        for (var i = 0; i < steps.Count; i++)
        {
            if (Rest(i, w) is { } rest && rest + h <= height && rest < y)
                (best, x, y) = (i, steps[i].X, rest);
        }

        if (best < 0)
            return false;

        Cover(best, x, y + h, w);
        UsedWidth = Math.Max(UsedWidth, x + w);
        UsedHeight = Math.Max(UsedHeight, y + h);
        return true;
    }

    /// <summary>The height at which a rectangle comes to rest whose left edge is at this step.</summary>
    private int? Rest(int step, int w)
    {
        if (steps[step].X + w > width)
            return null;

        var (y, end) = (0, steps[step].X + w);
        for (var i = step; i < steps.Count && steps[i].X < end; i++)
            y = Math.Max(y, steps[i].Y);

        return y;
    }

    private void Cover(int step, int x, int y, int w)
    {
        steps.Insert(step, (x, y, w));
        var next = step + 1;
        while (next < steps.Count && steps[next].X < x + w)
        {
            var old = steps[next];
            steps.RemoveAt(next);

            var overhang = old.X + old.Width - (x + w);
            if (overhang > 0)
                steps.Insert(next, (x + w, old.Y, overhang));
        }
    }
}
