using System.Globalization;

namespace Vivevu.Content.Pictures.Drawing;

/// <summary>Paths, colours and small helpers that every painter shares. Paths and drawings are SVG text.</summary>
public static class Shapes
{
    /// <summary>Every outline; never black.</summary>
    public const string Ink = "#2a1039";

    public const string White = "#ffffff";

    /// <summary>The colour between two others: 0 is the first, 1 the second.</summary>
    public static string Mix(string from, string to, double share)
    {
        return "#" + Part(1) + Part(3) + Part(5);

        string Part(int at)
        {
            var (a, b) = (Value(from, at), Value(to, at));
            return ((int)Math.Round(a + (b - a) * share)).ToString("x2", CultureInfo.InvariantCulture);
        }

        int Value(string colour, int at) => int.Parse(colour.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }

    /// <summary>Lighter. Light is warm here.</summary>
    public static string Lit(string colour, double share = 0.3) => Mix(colour, "#fff1bf", share);

    /// <summary>Darker. Shade is violet, never grey.</summary>
    public static string Dim(string colour, double share = 0.3) => Mix(colour, "#4a1a86", share);

    /// <summary>A closed path from its right half: curves from the top centre down to the bottom centre, mirrored to the left.</summary>
    public static string Sym(double top, params (double AX, double AY, double BX, double BY, double X, double Y)[] curves)
    {
        var path = $"M0 {top}" + Each(curves, c => $"C{c.AX} {c.AY} {c.BX} {c.BY} {c.X} {c.Y}");
        for (var i = curves.Length - 1; i >= 0; i--)
        {
            var (x, y) = i > 0 ? (curves[i - 1].X, curves[i - 1].Y) : (0, top);
            path += $"C{-curves[i].BX} {curves[i].BY} {-curves[i].AX} {curves[i].AY} {-x} {y}";
        }

        return path + "Z";
    }

    public static string Oval(double x, double y, double width, double? height = null)
        => $"M{x - width} {y}A{width} {height ?? width} 0 1 1 {x + width} {y}A{width} {height ?? width} 0 1 1 {x - width} {y}Z";

    /// <summary>A rectangle with round corners.</summary>
    public static string Box(double x, double y, double w, double h, double r)
        => $"M{x + r} {y}H{x + w - r}Q{x + w} {y} {x + w} {y + r}V{y + h - r}Q{x + w} {y + h} {x + w - r} {y + h}"
            + $"H{x + r}Q{x} {y + h} {x} {y + h - r}V{y + r}Q{x} {y} {x + r} {y}Z";

    /// <summary>A star. Its waist is the inner corners' distance from the middle, as a share of the points'.</summary>
    public static string Star(double x, double y, double radius, double waist = 0.52, int points = 5)
        => "M" + Repeat(points * 2, i => Spot(x, y, i % 2 == 0 ? radius : radius * waist, i * 180.0 / points), "L") + "Z";

    /// <summary>"x y" of a place on a circle; 0 degrees is up, then clockwise.</summary>
    public static string Spot(double x, double y, double radius, double degrees)
        => $"{x + radius * Math.Sin(degrees * Math.PI / 180):0.#} {y - radius * Math.Cos(degrees * Math.PI / 180):0.#}";

    /// <summary>Moves a drawing to a place, turns and sizes it there.</summary>
    public static string At(double x, double y, string drawing, double turn = 0, double size = 1, double? high = null)
        => $"<g transform=\"translate({x} {y})"
            + (turn == 0 ? "" : $" rotate({turn})")
            + (size == 1 && high is null ? "" : $" scale({size} {high ?? size})")
            + $"\">{drawing}</g>";

    /// <summary>The drawing, mirrored when the side is -1.</summary>
    public static string Flip(int side, string drawing) => $"<g transform=\"scale({side} 1)\">{drawing}</g>";

    /// <summary>The drawing and its mirror image.</summary>
    public static string Both(string drawing) => drawing + Flip(-1, drawing);

    public static string Faded(double opacity, string drawing) => $"<g opacity=\"{opacity}\">{drawing}</g>";

    public static string Repeat(int count, Func<int, string> draw, string between = "")
        => string.Join(between, Enumerable.Range(0, count).Select(draw));

    /// <summary>Draws something at equal steps of a full turn: gets the degrees and the number.</summary>
    public static string Ring(int count, Func<double, int, string> draw) => Repeat(count, i => draw(i * 360.0 / count, i));

    public static string Each<T>(IEnumerable<T> items, Func<T, string> draw) => string.Concat(items.Select(draw));

    public static string Each<T>(IEnumerable<T> items, Func<T, int, string> draw) => string.Concat(items.Select(draw));

    public static string Each<T1, T2>(IEnumerable<(T1, T2)> items, Func<T1, T2, string> draw)
        => Each(items, item => draw(item.Item1, item.Item2));

    public static string Each<T1, T2>(IEnumerable<(T1, T2)> items, Func<T1, T2, int, string> draw)
        => Each(items, (item, i) => draw(item.Item1, item.Item2, i));

    public static string Each<T1, T2, T3>(IEnumerable<(T1, T2, T3)> items, Func<T1, T2, T3, string> draw)
        => Each(items, item => draw(item.Item1, item.Item2, item.Item3));

    public static string Each<T1, T2, T3>(IEnumerable<(T1, T2, T3)> items, Func<T1, T2, T3, int, string> draw)
        => Each(items, (item, i) => draw(item.Item1, item.Item2, item.Item3, i));
}
