using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>What a figure wears on its head.</summary>
internal static class HeadGear
{
    public static string Draw(Pen p, Look f)
    {
        var (main, accent, trim) = f.Colours;
        return f.Hat switch
        {
            "none" => "",
            "nightcap"
                => p.Shape("M-84 -84C-66 -142 16 -168 84 -146C120 -134 132 -104 126 -78"
                    + "C112 -98 96 -104 76 -100C80 -92 82 -88 82 -82Q0 -112 -84 -84Z",
                    main == "#f6efe6" ? accent : main,
                    w: 0.9,
                    shade: 6,
                    over: p.Stroke("M-60 -132L-40 -84M-20 -150L2 -84M24 -156L46 -84M66 -150L92 -92", trim, 1.4))
                + p.Shape("M-92 -78Q0 -112 92 -78L94 -96Q0 -132 -94 -96Z", "#fff8ee", w: 0.8, shade: 3, rim: 2)
                + p.Shape(Oval(126, -66, 17), "#fff8ee", w: 0.8, shade: 4, rim: 3),
            "cap" => At(0, -2,
                p.Shape("M-64 -88C-60 -130 60 -130 64 -88Q0 -104 -64 -88Z", main, w: 0.9, shade: 5)
                    + p.Shape("M-66 -84Q0 -104 66 -84L62 -98Q0 -116 -62 -98Z", accent, w: 0.7, shade: 2, rim: 2)
                    + p.Shape(
                        "M-70 -80Q0 -100 70 -80Q74 -66 58 -66Q0 -84 -58 -66Q-74 -66 -70 -80Z", Dim(main, 0.45), w: 0.8, shade: 3, rim: 3)
                    + p.Shape(Oval(0, -106, 10), "#ffc93c", w: 0.6, shade: 2, rim: 2)),
            "straw" => p.Shape("M0 -176C30 -166 118 -110 150 -78Q76 -104 0 -104Q-76 -104 -150 -78C-118 -110 -30 -166 0 -176Z", "#eec070",
                    shade: 7,
                    over: p.Stroke("M0 -176L-96 -84M0 -176L-34 -96M0 -176L34 -96M0 -176L96 -84"
                        + "M-46 -148Q0 -134 46 -148M-90 -118Q0 -94 90 -118",
                        "#b87a3a",
                        0.6))
                + p.Stroke("M-104 -88Q-114 30 -46 88M104 -88Q114 30 46 88", main, 1),
            "specs" => Both(p.Stroke(Oval(51, 18, 33, 33), "#7a4a2c", 1.5)
                        + p.Stroke(Oval(51, 18, 33, 33), "#ffd257", 0.8)
                        + p.Plain(Oval(51, 18, 30), "#dff4ff", 0.16)
                        + p.Stroke("M84 12L108 4", "#ffd257", 1))
                + p.Stroke("M-18 14Q0 4 18 14", "#ffd257", 1.1),
            "moon" => At(82, -78,
                p.Glow(0, 0, 44, "#ffe9a0", 0.7)
                    + p.Shape("M8 -30A32 32 0 1 0 30 14A27 27 0 0 1 8 -30Z", "#ffe28a", w: 0.9, shade: 4, rim: 3)
                    + p.Stroke("M2 30L8 48M18 26L28 42", "#ffcf57", 0.7),
                turn: 14),
            "leaf" => At(0, -104,
                p.Shape("M-8 0C-74 -10 -118 4 -128 20C-100 44 -30 38 0 10C30 38 100 44 128 20C118 4 74 -10 8 0Z", "#7bc65a", w: 0.9,
                        shade: 6,
                        over: p.Stroke("M0 4Q-60 2 -112 18M0 4Q60 2 112 18M-40 6L-56 26M40 6L56 26", "#3f8a3c", 0.6))
                    + p.Stroke("M0 2Q-2 -16 10 -24", "#4f9a3c", 1.8)),
            "mask" => At(-84, -70,
                p.Shape("M-40 -36L-30 -52L-14 -34Q0 -38 14 -34L30 -52L40 -36C44 0 30 34 0 44C-30 34 -44 0 -40 -36Z", "#fff8ee", w: 0.9,
                        shade: 6,
                        over: p.Plain("M-34 -32L-28 -44L-18 -32ZM34 -32L28 -44L18 -32Z", "#ef4b46")
                            + p.Plain("M-8 -30Q0 -8 8 -30Q0 -36 -8 -30Z", "#ef4b46"))
                    + p.Stroke("M-28 -8Q-18 -2 -8 -8M28 -8Q18 -2 8 -8", Ink, 0.8)
                    + p.Plain("M-5 12H5L0 18Z", Ink)
                    + p.Stroke("M-30 12h10M-28 20h9M30 12h-10M28 20h-9", "#ef4b46", 0.6)
                    + p.Stroke("M-8 25Q0 31 8 25", Ink, 0.6),
                turn: -24,
                size: 0.86),
            "flower" => At(82, -74,
                Each([0, 72, 144, 216, 288],
                        a => At(0, 0,
                            p.Shape("M0 -4C-20 -12 -18 -36 0 -38C18 -36 20 -12 0 -4Z",
                                accent == main ? "#ffb0cf" : accent, w: 0.8, shade: 4, rim: 3),
                            turn: a))
                    + p.Shape(Oval(0, 0, 10), "#ffdf6b", w: 0.7, shade: 3, rim: 2),
                turn: 12),
            "band" => p.Shape("M-122 -34C-80 -62 80 -62 122 -34L124 -60C80 -90 -80 -90 -124 -60Z", trim, w: 0.9, shade: 4, rim: 3,
                    over: Each([-84, -50, 50, 84], x => p.Plain(Oval(x, -63 + Math.Abs(x) * 0.07, 7), main)))
                + p.Shape(Oval(0, -70, 15), main, w: 0.8, shade: 4, rim: 3),
            "bow" => At(76, -84,
                p.Shape("M0 0C-16 -30 -46 -34 -48 -18C-50 0 -46 22 -30 22C-16 20 -6 10 0 0Z", accent, w: 0.9, shade: 5)
                    + p.Shape("M0 0C16 -30 46 -34 48 -18C50 0 46 22 30 22C16 20 6 10 0 0Z", accent, w: 0.9, shade: 5)
                    + p.Shape(Oval(0, -2, 12), main, w: 0.8, shade: 3, rim: 3),
                turn: 20),
            "bell" => At(-78, -82,
                p.Stroke("M0 -4L-22 26M0 -4L16 28", main, 1.4)
                    + p.Shape(Oval(-22, 34, 15), "#ffc93c", w: 0.8, shade: 4, rim: 3)
                    + p.Stroke("M-33 37h22M-22 38v8", Ink, 0.6)
                    + p.Shape(Oval(17, 36, 15), "#ffc93c", w: 0.8, shade: 4, rim: 3)
                    + p.Stroke("M6 39h22M17 40v8", Ink, 0.6)
                    + p.Shape(Oval(0, -4, 12), main, w: 0.8, shade: 3, rim: 3)),
            var other => throw Look.Unknown("hat", other),
        };
    }
}
