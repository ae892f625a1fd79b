using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>What grows on heads that have no fur.</summary>
internal static class Hair
{
    public static string Front(Pen p, Look f)
    {
        var top = "M-121 26C-136 -76 -72 -120 2 -120C76 -120 136 -76 121 26";
        var edge = f.Cut switch
        {
            "part" => "C114 -4 104 -22 92 -38C66 -14 34 -18 8 -56C-14 -20 -58 -12 -90 -38C-102 -22 -114 -4 -121 26Z",
            "fringe"
                => "C116 4 108 -12 98 -24C90 -14 78 -12 66 -20C56 -10 38 -10 28 -20C16 -9 -4 -9 -14 -20"
                    + "C-26 -10 -44 -10 -54 -21C-66 -12 -82 -13 -96 -24C-108 -12 -116 4 -121 26Z",
            "spike"
                => "C116 2 108 -14 100 -26L84 -4L66 -38L40 -8L22 -46L-4 -10L-22 -46L-48 -8L-66 -38"
                    + "L-86 -2L-100 -26C-108 -14 -116 2 -121 26Z",
            "sweep" => "C116 0 106 -20 96 -34C82 -4 20 8 -52 -54C-66 -30 -84 -20 -98 -18C-108 -6 -116 6 -121 26Z",
            "puff"
                => "C122 0 112 -14 98 -14C94 -34 70 -40 58 -26C46 -44 18 -44 8 -28"
                    + "C-4 -46 -32 -44 -42 -26C-56 -40 -82 -32 -88 -14C-108 -16 -120 0 -121 26Z",
            "wisps"
                => "C114 0 110 -24 96 -36C92 -26 86 -20 78 -16C78 -30 70 -44 56 -54C50 -30 30 -16 4 -12"
                    + "C14 -24 14 -40 6 -52C-14 -26 -50 -18 -80 -20C-92 -22 -100 -16 -106 -4C-114 4 -118 14 -121 26Z",
            var other => throw Look.Unknown("hair cut", other),
        };
        var shine = "M-88 -70C-54 -100 -10 -106 30 -100C0 -92 -44 -84 -74 -54Z";
        return p.Shape(top + edge, f.Hair, shade: 7,
            over: p.Plain(shine, Lit(f.Hair, 0.75), 0.6)
                + p.Stroke("M46 -112Q66 -84 62 -52M-14 -118Q-28 -92 -26 -62", Dim(f.Hair, 0.45), 0.55));
    }

    public static string Back(Pen p, Look f, string skull)
    {
        var c = Dim(f.Hair, 0.16);
        return f.Back switch
        {
            "bob" => p.Shape(Sym(-104, (90, -104, 140, -50, 136, 30), (134, 74, 116, 100, 92, 104), (60, 108, 30, 96, 0, 96)), c),
            "long" => p.Shape(Sym(-104, (92, -104, 138, -50, 134, 40), (132, 100, 150, 140, 128, 182),
                (118, 168, 108, 172, 98, 186), (70, 176, 30, 180, 0, 180)),
                c),
            "tails" => Both(p.Shape("M98 -30C150 -58 186 -10 180 48C176 90 162 112 140 124C146 100 134 92 124 100C128 70 120 30 98 -30Z", c)
                        + p.Shape(Oval(108, -22, 15), f.Accent, w: 0.8, shade: 4, rim: 3))
                + p.Shape(skull, c),
            "buns" => Both(p.Shape(
                Oval(84, -88, 38, 36), f.Hair, over: p.Stroke("M66 -94q18 -18 36 0M72 -82q14 -12 26 2", Dim(f.Hair, 0.5), 0.6))
                    + p.Shape("M54 -70Q76 -50 104 -56L108 -44Q78 -36 50 -58Z", f.Accent, w: 0.7, shade: 0, rim: 2)),
            "short" => p.Shape(Sym(-104, (88, -104, 134, -50, 130, 20), (128, 48, 118, 60, 104, 70), (60, 80, 30, 70, 0, 70)), c),
            "pony" => p.Shape("M-20 -96C-10 -150 70 -176 120 -136C170 -96 176 -20 152 40C146 22 136 20 128 30C132 -20 110 -70 40 -84Z", c)
                + p.Shape(Oval(8, -112, 22, 15), f.Accent, w: 0.8, shade: 4, rim: 3)
                + p.Shape(skull, c),
            var other => throw Look.Unknown("back hair", other),
        };
    }
}
