using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>Eyes and mouth, in any mood. The middle of the head is at 0, 0.</summary>
internal static class Face
{
    public static string Draw(Pen p, Look f, Mood mood) => Blush(p) + Eyes(p, f, mood) + Mouth(p, f, mood);

    /// <summary>The middle of one of two eyes.</summary>
    public static (double X, double Y) EyePlace(string kind) => kind switch { "owl" => (46, 16), "frog" => (62, -52), _ => (51, 16) };

    private static string Blush(Pen p)
        => Both(p.Plain(Oval(84, 44, 18, 11), "#ff5f7c", 0.42) + p.Stroke("M78 42l-3 6M86 42l-3 6M94 42l-3 6", "#f0486c", 0.4));

    private static string Eyes(Pen p, Look f, Mood mood)
    {
        var gaze = mood switch
        {
            Mood.Joy => "arc",
            Mood.Blink => "shut",
            Mood.Cry => "sad",
            Mood.Aim => "keen",
            Mood.Wow => "big",
            _ => f.Gaze,
        };

        if (f.Gaze == "one")
            return Eye(p, f, gaze, side: 1, x: 0, y: 10, size: 1.6);

        var (x, y) = EyePlace(f.Kind);
        var size = f.Kind == "bone" ? 1.14 : 1.07;
        return Eye(p, f, gaze, -1, x, y, size) + Eye(p, f, gaze, 1, x, y, size) + (f.IsHuman && f.Cut != "fringe" ? Brows(p, f, mood) : "");
    }

    private static string Brows(Pen p, Look f, Mood mood)
    {
        var path = mood switch
        {
            Mood.Aim => "M36 -22Q52 -30 70 -32",
            Mood.Cry => "M38 -30Q52 -28 68 -20",
            _ => "M40 -27Q54 -34 67 -27",
        };

        return Both(p.Stroke(path, Dim(f.Hair, 0.45), 0.9));
    }

    private static string Eye(Pen p, Look f, string gaze, int side, double x, double y, double size)
    {
        var m = side * x;
        if (gaze == "arc")
            return p.Stroke($"M{m - 19} {y + 8}C{m - 13} {y - 16} {m + 13} {y - 16} {m + 19} {y + 8}", Ink, 1.5);
        if (gaze == "shut")
            return p.Stroke($"M{m - 19} {y + 4}C{m - 11} {y + 15} {m + 11} {y + 15} {m + 19} {y + 4}", Ink, 1.4);

        var w = (gaze == "dot" ? 13 : 20) * size;
        var h = (gaze == "dot" ? 18 : 27) * size;
        var (lid, slope) = gaze switch { "keen" => (12, 14), "half" => (21, -3), "soft" => (6, -15), "sad" => (8, -20), _ => (0, 0) };
        var left = y - h + lid + side * slope * 0.5;
        var right = y - h + lid - side * slope * 0.5;
        var edge = $"L{m - w - 2} {left + 4}Q{m} {(left + right) / 2 - 9} {m + w + 2} {right + 4}";
        var iris = Iris(p, f, gaze, m, y, w, h);

        return (f.Kind == "bone" ? p.Plain(Oval(m, y + 1, w + 8, h + 6), "#5a3a86") : "")
            + (lid == 0 ? iris : p.Clip($"M{m - 40} {y + 60}V{left + 6}{edge}L{m + 40} {right + 6}V{y + 60}Z", iris))
            + (gaze == "dot" ? "" : lid > 0 ? p.Stroke("M" + edge[1..], Ink, 1.3) : Lashes(p, side, x, y, w, h))
            + (gaze == "sad"
                ? p.Shape($"M{side * (x + 8)} {y + 22}c-9 14 -9 22 0 22s9 -8 0 -22Z", "#8fdcff", w: 0.5, shade: 0, rim: 2)
                : "");
    }

    private static string Iris(Pen p, Look f, string gaze, double m, double y, double w, double h)
    {
        var ball = Oval(m, y, w, h);
        return p.Clip(ball,
                p.Band(ball, [(0, Ink), (0.38, Ink), (0.72, Mix(Ink, f.Eye, 0.75)), (1, Lit(f.Eye, 0.35))])
                    + p.Plain(Oval(m, y + h * 0.66, w * 0.62, h * 0.3), Lit(f.Eye, 0.65), 0.75)
                    + (gaze == "star"
                        ? p.Plain($"M{m - 5} {y - 21}l4 9 9 2 -7 6 2 9 -8 -5 -8 5 2 -9 -7 -6 9 -2Z", White)
                        : p.Plain(Oval(m - w * 0.32, y - h * 0.36, w * 0.4, h * 0.32), White))
                    + p.Plain(Oval(m + w * 0.4, y + h * 0.3, w * 0.17), White, 0.95))
            + p.Stroke(ball, Mix(Ink, f.Eye, 0.22), 0.5);
    }

    private static string Lashes(Pen p, int side, double x, double y, double w, double h)
    {
        var m = side * x;
        return p.Stroke($"M{m - w} {y - 8}C{m - w * 0.8} {y - h - 5} {m + w * 0.8} {y - h - 5} {m + w} {y - 8}", Ink, 1.15)
            + p.Stroke($"M{side * (x + w - 1)} {y - 12}l{side * 8} -5", Ink, 0.9);
    }

    private static string Mouth(Pen p, Look f, Mood mood)
    {
        if (f.Kind == "owl")
            return p.Shape("M-13 34Q0 24 13 34Q10 54 0 58Q-10 54 -13 34Z", "#ffb53c", w: 0.8, shade: 4, rim: 2);

        var lips = mood switch
        {
            Mood.Joy => "open",
            Mood.Wow => "o",
            Mood.Cry => "wobble",
            Mood.Aim => "grin",
            _ => f.Mouth,
        };

        // A frog's mouth is a wider copy of everybody else's.
        return f.Kind == "frog"
            ? p.Plain("M-12 -14h5v5h-5ZM7 -14h5v5h-5Z", Dim(f.Skin, 0.6)) + At(0, -14, Lips(p, lips, 8), size: 1.6, high: 1.35)
            : Nose(p, f) + Lips(p, lips, f.Gaze == "one" ? 58 : 47);
    }

    private static string Nose(Pen p, Look f)
        => f.HasFur ? p.Plain("M-8 33Q0 29 8 33Q6 41 0 42Q-6 41 -8 33Z", f.Kind is "rabbit" or "mouse" ? "#f27a94" : Ink) : "";

    private static string Lips(Pen p, string name, double y) => name switch
    {
        "smile" => p.Stroke($"M-13 {y}Q0 {y + 13} 13 {y}", Ink, 0.9),
        "small" => p.Stroke($"M-7 {y + 2}Q0 {y + 8} 7 {y + 2}", Ink, 0.9),
        "fang" => p.Flat($"M2 {y + 6}l4 11 6 -13Z", White, 0.55) + p.Stroke($"M-15 {y}Q0 {y + 12} 15 {y}", Ink, 0.9),
        "cat" => p.Stroke($"M-16 {y}Q-13 {y + 9} -7 {y + 8}Q-1 {y + 7} 0 {y - 1}Q1 {y + 7} 7 {y + 8}Q13 {y + 9} 16 {y}", Ink, 0.85),
        "open" => Open(p, y),
        "grin" => p.Flat($"M-17 {y}Q0 {y + 7} 17 {y}Q15 {y + 15} 0 {y + 16}Q-15 {y + 15} -17 {y}Z", White, 0.75)
            + p.Stroke($"M-6 {y + 4}V{y + 14}M6 {y + 4}V{y + 14}", Ink, 0.4),
        "o" => p.Flat(Oval(0, y + 8, 8, 10), "#c2304a", 0.75),
        "wobble" => p.Stroke($"M-15 {y + 8}q5 -8 10 -1t10 0 10 -1", Ink, 0.9),
        _ => throw Look.Unknown("mouth", name),
    };

    private static string Open(Pen p, double y)
    {
        var path = $"M-16 {y}Q0 {y + 6} 16 {y}Q14 {y + 22} 0 {y + 22}Q-14 {y + 22} -16 {y}Z";
        return p.Plain(path, "#c2304a")
            + p.Clip(path, p.Plain(Oval(0, y + 23, 12, 10), "#ff8c92") + p.Plain($"M-11.5 {y}l5 9 5 -7Z", White))
            + p.Stroke(path, Ink, 0.75);
    }
}
