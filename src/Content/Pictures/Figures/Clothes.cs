using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>The body and what covers it. The neck is at 0, 0.</summary>
internal static class Clothes
{
    private static readonly string Robe = Sym(-8, (26, -8, 44, 0, 48, 16), (54, 48, 66, 86, 70, 112), (46, 122, 20, 123, 0, 123));

    private static readonly string Coat = Sym(-8, (26, -8, 44, 0, 48, 16), (52, 40, 62, 62, 66, 84), (40, 92, 20, 93, 0, 93));

    private static readonly string Pear = Sym(-8, (30, -8, 46, 4, 52, 34), (62, 78, 52, 116, 0, 116));

    private static readonly string Bell = Sym(-12, (30, -12, 46, -2, 54, 16), (66, 46, 80, 74, 88, 100), (60, 116, 26, 116, 0, 116));

    public static string Draw(Pen p, Look f)
    {
        var (main, accent, trim) = f.Colours;
        string Obi(double y, double h) => p.Plain($"M-90 {y}H90V{y + h}H-90Z", accent)
            + p.Stroke($"M-90 {y}H90M-90 {y + h}H90", Ink, 0.6)
            + p.Stroke($"M-90 {y + h / 2.0}H90", Dim(accent, 0.35), 0.5);
        var collar = p.Flat("M-30 -12L-16 -14L34 44L20 50Z", trim, 0.6)
            + p.Flat("M30 -12L16 -14L-34 44L-20 50Z", trim, 0.6);
        return f.Outfit switch
        {
            "yukata" => p.Shape(Robe, main,
                    over: Motif(p, f, Mix(main, trim, 0.6))
                        + p.Stroke("M12 70Q16 100 10 126", Dim(main, 0.5), 0.7)
                        + collar
                        + Obi(44, 26))
                + p.Shape("M0 58C-14 42 -30 44 -28 58C-30 72 -14 72 0 58C14 42 30 44 28 58C30 72 14 72 0 58Z", Lit(accent, 0.25), w: 0.8,
                    shade: 4,
                    rim: 2),
            "happi" => p.Shape(Coat, main,
                    over: p.Plain("M-16 -20H16V100H-16Z", trim)
                        + p.Plain("M-100 66H100V100H-100Z", accent)
                        + p.Stroke("M-100 66H100", Ink, 0.5)
                        + p.Plain(Each([-56, -34, 34, 56], x => $"M{x - 10} 92L{x} 74L{x + 10} 92Z"), main)
                        + p.Flat("M-30 -14L-14 -14L-12 96H-28Z", Dim(main, 0.45), 0.6)
                        + p.Flat("M30 -14L14 -14L12 96H28Z", Dim(main, 0.45), 0.6))
                + p.Shape("M-60 42Q0 54 60 42L61 56Q0 68 -61 56Z", trim, w: 0.8, shade: 3, rim: 2)
                + p.Shape("M-8 48H8L12 78H2L0 66L-4 78H-12Z", trim, w: 0.7, shade: 2, rim: 2),
            "apron" => p.Shape(Pear, f.Skin, over: f.Belly is { } belly ? p.Plain(Oval(0, 80, 36, 40), belly) : "")
                + p.Shape(Sym(8, (20, 8, 28, 10, 34, 18), (48, 40, 52, 66, 44, 84), (30, 98, 14, 100, 0, 100)), main, shade: 6,
                    over: p.Stroke(Sym(14, (18, 14, 24, 16, 29, 22), (42, 42, 46, 64, 39, 80), (26, 92, 12, 94, 0, 94)), accent, 0.8))
                + p.Shape(Oval(0, 56, 21), trim, w: 0.7, shade: 4, rim: 2)
                + p.Plain("M0 42C-12 52 -14 60 -8 66C-6 62 -3 62 -2 64C0 70 12 68 12 58C10 54 4 54 0 42Z", main)
                + p.Stroke("M-30 14L-44 2M30 14L44 2", accent, 1.2),
            "cape" => p.Shape(Bell, main,
                    over: Motif(p, f, Mix(main, accent, 0.7))
                        + p.Plain("M-120 92Q0 116 120 92V130H-120Z", accent)
                        + p.Stroke("M-120 92Q0 116 120 92", Ink, 0.6)
                        + p.Stroke("M0 10V130", Dim(main, 0.55), 0.8))
                + p.Shape("M-48 -4C-30 -18 30 -18 48 -4C52 6 46 16 36 18C26 30 12 28 0 20C-12 28 -26 30 -36 18C-46 16 -52 6 -48 -4Z",
                    trim,
                    w: 0.9,
                    shade: 5,
                    rim: 3)
                + p.Shape(Oval(0, 26, 13), "#ffc93c", w: 0.8, shade: 3, rim: 3)
                + p.Stroke("M-9 29h18M0 30v7", Ink, 0.6),
            "dress" => p.Shape(Bell, main,
                    over: p.Plain("M-120 76Q0 96 120 76V130H-120Z", trim)
                        + p.Stroke("M-120 76Q0 96 120 76", Ink, 0.5)
                        + p.Stroke("M-34 40L-48 110M0 40V120M34 40L48 110", Dim(main, 0.5), 0.6)
                        + Obi(26, 16)
                        + p.Plain("M-18 -20H18L14 26H-14Z", trim))
                + p.Shape("M0 8C-14 -8 -30 -6 -28 8C-30 20 -14 22 0 8C14 -8 30 -6 28 8C30 20 14 22 0 8Z", accent, w: 0.8, shade: 4, rim: 2),
            "scarf" => p.Shape(Pear, f.Skin, over: p.Plain(Oval(0, 76, 36, 42), f.Belly ?? Lit(f.Skin, 0.7)))
                + p.Shape("M-52 6C-30 -16 30 -16 52 6C50 22 28 30 0 30C-28 30 -50 22 -52 6Z", main, shade: 5, rim: 3)
                + p.Shape("M18 24L42 20L50 66L36 62L24 70Z", main, shade: 4, rim: 3, over: p.Plain("M20 50L60 44V56L20 62Z", accent)),
            "ghost"
                => p.Shape("M0 -10C34 -10 52 6 56 36C62 76 40 96 30 112C22 128 38 140 62 134"
                    + "C50 160 4 166 -16 140C-30 122 -60 92 -56 36C-52 6 -34 -10 0 -10Z",
                    f.Skin,
                    stops: [(0, Lit(f.Skin, 0.5)), (0.5, f.Skin), (1, Dim(f.Skin, 0.25))])
                + p.Shape("M-54 20C-56 4 -34 -12 0 -12C34 -12 56 4 54 20L60 50Q30 64 0 58Q-30 64 -60 50Z", main,
                    over: Motif(p, f, Mix(main, trim, 0.6)) + collar)
                + p.Shape(Oval(0, 44, 10), "#ffc93c", w: 0.7, shade: 3, rim: 2),
            var other => throw Look.Unknown("outfit", other),
        };
    }

    private static string Motif(Pen p, Look f, string colour)
    {
        var pattern = "";
        for (var row = 0; row < 7; row++)
        {
            // Every second row is shifted, so that the pattern doesn't form columns.
            for (double x = row % 2 == 0 ? -88 : -74; x < 90; x += 28)
                pattern += Mark(x, row * 22);
        }

        return pattern;

        string Mark(double x, double y) => f.Motif switch
        {
            "dots" => p.Plain(Oval(x, y, 5), colour, 0.9),
            "wave" => p.Stroke($"M{x - 12} {y}a12 12 0 0 1 24 0M{x - 6} {y}a6 6 0 0 1 12 0", colour, 0.5),
            "scale" => p.Plain($"M{x} {y - 9}L{x + 11} {y + 9}H{x - 11}Z", colour, 0.85),
            "stripe" => p.Plain($"M{x} {y - 12}h7v24h-7Z", colour, 0.8),
            "bloom" => At(x, y, Ring(5, (turn, _) => At(0, 0, p.Plain(Oval(0, -5, 3.6), colour), turn))),
            "check" => p.Plain($"M{x - 7} {y - 11}h14v11h-14Z", colour, 0.75),
            var other => throw Look.Unknown("pattern", other),
        };
    }
}
