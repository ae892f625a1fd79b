using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Figures;

/// <summary>The head of every kind of figure. Its middle is at 0, 0; it is about 250 wide.</summary>
internal static class Head
{
    private static readonly string Round = Sym(-98, (72, -98, 118, -56, 118, 4), (118, 64, 70, 92, 0, 92));

    private static readonly string Cheeky = Sym(
        -94, (60, -94, 104, -66, 112, -14), (114, 6, 124, 22, 138, 32),
        (130, 38, 122, 42, 114, 44), (116, 54, 120, 60, 126, 66), (100, 68, 76, 92, 0, 92));

    private static readonly string Barrel = Sym(-92, (44, -92, 92, -88, 106, -56), (124, -18, 124, 26, 106, 60), (92, 90, 44, 92, 0, 92));

    private static readonly string Skull = Sym(-100, (76, -100, 120, -58, 118, 0), (117, 34, 98, 40, 90, 58), (80, 88, 44, 93, 0, 93));

    private static readonly string Soft = Sym(-80, (70, -80, 108, -46, 108, 8), (108, 64, 66, 92, 0, 92));

    /// <summary>Ears and long hair, which hang behind the body.</summary>
    public static string Back(Pen p, Look f) => f switch
    {
        { IsHuman: true } => Hair.Back(p, f, Round) + (f.Kind == "fin" ? Fins(p, f) : ""),
        { HasFur: true } => Ears(p, f),
        { Kind: "owl" } => Both(p.Shape("M48 -72C66 -92 96 -124 134 -126C130 -92 124 -62 106 -38Z", f.Skin)),
        { Kind: "lantern" } => p.Stroke("M0 -104V-134", Ink, 1.4) + p.Shape(Oval(0, -138, 16, 11), "#ffc93c", w: 0.8, shade: 3, rim: 3),

        // Small pictures have thick lines; a flame's light would only blur them.
        { Kind: "wisp" } when p.Line <= 7.2 => p.Glow(0, -20, 190, Lit(f.Skin), 0.55),
        _ => "",
    };

    public static string Front(Pen p, Look f, Mood mood)
    {
        var face = Face.Draw(p, f, mood);
        return f switch
        {
            { IsHuman: true } => p.Shape(f.Kind == "bone" ? Skull : Round, f.Skin, over: f.Kind == "bone" ? Crack(p, f) : "")
                + face + Hair.Front(p, f) + Crown(p, f) + HeadGear.Draw(p, f),
            { Kind: "frog" } => Frog(p, f) + face + HeadGear.Draw(p, f),
            { HasFur: true }
                => p.Shape(f.Kind is "fox" or "cat" or "bat" ? Cheeky : Round, f.Skin, over: Fur(p, f)) + face + HeadGear.Draw(p, f),
            { Kind: "owl" } => Owl(p, f) + face + HeadGear.Draw(p, f),
            { Kind: "wisp" } => Wisp(p, f) + face + HeadGear.Draw(p, f),
            { Kind: "lantern" } => Lantern(p, f) + face + LanternRims(p) + (f.Hat == "band" ? "" : HeadGear.Draw(p, f)),

            // The umbrella leaves no room for any hat.
            { Kind: "parasol" } => p.Shape(Soft, f.Skin) + face + (f.Hat == "specs" ? HeadGear.Draw(p, f) : "") + Umbrella(p, f),
            _ => throw Look.Unknown("kind", f.Kind),
        };
    }

    private static string Crack(Pen p, Look f) => p.Stroke("M40 -98L52 -76L42 -64L54 -50", Dim(f.Skin, 0.35), 0.7);

    private static string Fur(Pen p, Look f)
        => p.Plain(Sym(24, (14, 10, 40, 12, 54, 30), (84, 40, 92, 70, 66, 100), (40, 110, 20, 110, 0, 110)), f.Belly!)
            + f.Kind switch
            {
                "fox" => p.Plain("M-16 -100Q0 -60 16 -100Z", f.Belly!, 0.9),
                "cat" => p.Plain("M-16 -100Q0 -60 16 -100Z", f.Belly!, 0.9)
                    + p.Stroke("M-44 -92L-36 -68M44 -92L36 -68M-120 20H-96M120 20H96M-118 36L-98 33M118 36L98 33", Dim(f.Skin, 0.5), 1.2),
                "bear" or "bat" => p.Plain(Oval(0, -60, 22, 14), f.Belly!, 0.5),
                _ => "",
            };

    private static string Frog(Pen p, Look f)
        => p.Shape(Round, f.Skin, over: p.Plain(Sym(34, (60, 34, 100, 20, 124, 0), (130, 60, 80, 110, 0, 110)), f.Belly!))
            + Both(p.Plain(Oval(62, -54, 39), f.Skin) + p.Plain(Oval(62, -52, 33, 35), "#fffdf0"));

    private static string Owl(Pen p, Look f)
        => p.Shape(Round, f.Skin,
            over: p.Plain(Sym(-50, (20, -76, 96, -70, 96, 14), (94, 66, 46, 84, 0, 78)), Lit(f.Skin, 0.7))
                + p.Stroke("M-14 -84q7 8 14 0q7 8 14 0M-28 -70q7 8 14 0M14 -70q7 8 14 0", Dim(f.Skin, 0.5), 0.6));

    private static string Lantern(Pen p, Look f)
        => p.Shape(Barrel, f.Skin,
            over: p.Glow(0, 20, 130, "#fff3a8", 0.95)
                + p.Stroke(Each([-62, -32, 0, 32, 64], y => $"M-130 {y}Q0 {y + 14} 130 {y}"), Dim(f.Skin, 0.45), 0.5));

    private static string LanternRims(Pen p)
        => p.Shape("M-60 -78H60Q66 -78 66 -88V-100Q66 -110 56 -110H-56Q-66 -110 -66 -100V-88Q-66 -78 -60 -78Z", "#5a3468", shade: 5, rim: 4)
            + p.Shape("M-48 88H48Q54 88 54 94V100Q54 108 46 108H-46Q-54 108 -54 100V94Q-54 88 -48 88Z", "#5a3468", shade: 4, rim: 3);

    private static string Wisp(Pen p, Look f)
        => p.Shape(
            "M2 92C-70 92 -118 60 -118 2C-118 -34 -102 -58 -92 -84C-82 -72 -74 -68 -66 -70"
                + "C-72 -106 -44 -128 -30 -156C-12 -146 -8 -128 -6 -116"
                + "C18 -130 24 -156 18 -182C58 -158 66 -122 62 -92C74 -94 82 -102 86 -114C106 -84 118 -44 118 2C118 60 72 92 2 92Z",
            f.Skin,
            stops: [(0, Dim(f.Skin, 0.18)), (0.45, f.Skin), (1, Lit(f.Skin, 0.72))],
            over: p.Glow(0, 34, 110, "#fffbe0", 0.9)
                + p.Plain("M0 -60C-30 -44 -40 -64 -26 -92C-20 -80 0 -84 6 -110C28 -90 30 -64 0 -60Z", Lit(f.Skin, 0.6), 0.8));

    private static string Umbrella(Pen p, Look f)
    {
        const string Cover = "M0 -156C82 -154 148 -104 160 -20Q132 -42 106 -16Q80 -40 53 -16Q27 -40 0 -16"
            + "Q-27 -40 -53 -16Q-80 -40 -106 -16Q-132 -42 -160 -20C-148 -104 -82 -154 0 -156Z";

        var ribs = Each([-106, -53, 0, 53, 106], x => $"M0 -156Q{x * 0.95} -120 {x} -16");
        return p.Stroke("M0 -150V-176", Ink, 3)
            + p.Shape(Oval(0, -178, 11, 12), "#ffc93c", w: 0.8, shade: 3, rim: 3)
            + p.Shape(Cover, f.Main,
                over: p.Stroke(Oval(0, -104, 104, 40), f.Trim, 22 / p.Line)
                    + p.Plain("M-170 -34Q-80 -60 0 -56Q80 -60 170 -34V10H-170Z", f.Accent)
                    + p.Stroke(ribs, Dim(f.Main, 0.45), 0.7));
    }

    private static string Fins(Pen p, Look f)
        => Both(p.Shape("M104 -20C140 -44 168 -34 172 -26C160 -16 160 -8 168 2C156 8 154 18 160 30C140 34 118 34 106 26Z",
            Dim(f.Skin, 0.12),
            over: p.Stroke("M108 -6L160 -22M110 4L160 4M110 14L152 24", Dim(f.Skin, 0.5), 0.6)));

    /// <summary>What grows out of the hair.</summary>
    private static string Crown(Pen p, Look f) => f.Kind switch
    {
        "imp" => Horns(p, f),
        "bone" => At(0, -112, Flame(p, f.Eye), size: 0.9),
        "sprout" => p.Stroke("M0 -114Q-4 -134 4 -148", "#4f9a3c", 2)
            + p.Shape(
                "M4 -146C-8 -182 -52 -188 -70 -170C-58 -140 -26 -130 4 -146Z",
                "#8fd454",
                over: p.Stroke("M2 -148Q-30 -150 -60 -168", "#4f9a3c", 0.7))
            + p.Shape(
                "M4 -146C12 -178 48 -190 70 -176C62 -146 34 -132 4 -146Z",
                "#a9e066",
                over: p.Stroke("M6 -148Q34 -152 62 -172", "#4f9a3c", 0.7)),
        "moth" => Both(p.Stroke("M30 -108C34 -140 56 -164 92 -170", Ink, 2.2)
            + p.Stroke("M30 -108C34 -140 56 -164 92 -170", "#ffe0a0", 1)
            + p.Shape("M40 -128C34 -160 66 -188 104 -178C100 -150 70 -132 40 -128Z", "#ffe9b8", w: 0.8, shade: 5, rim: 3,
                over: p.Stroke("M44 -132L100 -176M54 -150L50 -170M66 -160L66 -182M62 -144L84 -146M76 -154L98 -156", "#d9a05c", 0.6))),
        _ => "",
    };

    private static string Flame(Pen p, string colour)
        => p.Shape("M0 0C-24 0 -28 -24 -16 -40C-14 -30 -8 -28 -6 -32C-10 -50 0 -64 12 -72C8 -54 26 -46 26 -22C26 -8 14 0 0 0Z", colour,
            w: 0.8,
            shade: 4,
            rim: 3,
            over: p.Plain("M2 0C-10 0 -12 -14 -2 -26C2 -18 14 -20 12 -6C10 0 6 0 2 0Z", "#fff6c8", 0.95));

    private static string Horns(Pen p, Look f)
    {
        return f.Horn switch
        {
            "one" => Bone("M-24 -96C-20 -130 -6 -154 8 -164C16 -146 26 -122 24 -96Z")
                + Rings("M-18 -112Q2 -104 23 -112M-12 -128Q4 -122 20 -128"),
            "two" => Both(Bone("M44 -94C44 -122 62 -144 88 -150C90 -126 92 -106 82 -82Z")
                + Rings("M49 -106Q66 -98 86 -98M58 -122Q72 -116 89 -118")),
            "stub" => Both(Bone("M40 -98C42 -120 52 -130 62 -130C74 -128 78 -110 78 -88Z")
                + Rings("M44 -110Q60 -104 76 -106")),
            "ram" => Both(Bone("M72 -86C92 -126 146 -118 150 -74C152 -46 126 -34 112 -48C126 -54 126 -76 108 -78C100 -78 96 -70 94 -60Z")
                + Rings("M92 -104L98 -80M118 -112L112 -82M142 -96L122 -72")),
            "antler"
                => Both(
                    Bone(
                        "M44 -92C44 -120 52 -132 62 -160C70 -160 74 -154 72 -146L68 -130"
                            + "C80 -132 88 -142 92 -152C102 -152 104 -142 98 -132C92 -120 80 -112 68 -110L68 -88Z")),
            var other => throw Look.Unknown("horn", other),
        };

        string Bone(string path) => p.Shape(path, "#ffe9b8", shade: 6);
        string Rings(string path) => p.Stroke(path, "#c98a4c", 0.6);
    }

    private static string Ears(Pen p, Look f)
    {
        var c = f.Skin;
        var pink = Mix(f.Belly!, "#ff8fa6", 0.45);
        return Both(f.Kind switch
        {
            "fox" => p.Shape("M30 -80C38 -130 66 -168 104 -176C118 -136 120 -84 104 -40Z", c,
                over: p.Plain("M60 -78C64 -118 80 -142 98 -152C104 -118 102 -86 96 -58Z", pink)
                    + p.Plain("M76 -190H130V-146Q104 -140 84 -150Z", Dim(c, 0.6), 0.85)),
            "cat" => p.Shape("M34 -82C42 -118 62 -144 92 -154C112 -124 118 -80 108 -40Z", c,
                over: p.Plain("M62 -78C66 -104 76 -122 90 -130C102 -106 102 -84 98 -60Z", pink)),
            "rabbit" => p.Shape("M22 -82C8 -140 24 -196 54 -196C88 -194 92 -132 74 -74Z", c,
                over: p.Plain("M40 -84C32 -128 40 -172 54 -172C70 -170 70 -122 60 -82Z", pink)),
            "bear" => p.Shape(Oval(84, -80, 37), c, over: p.Plain(Oval(84, -76, 20), pink)),
            "mouse" => p.Shape(Oval(94, -80, 52, 50), c, over: p.Plain(Oval(94, -76, 33, 32), pink)),
            "frog" => p.Shape(Oval(62, -54, 42), c),
            "bat"
                => p.Shape("M36 -84C44 -140 92 -178 142 -170C134 -154 138 -140 146 -130"
                    + "C132 -126 128 -112 132 -100C118 -96 110 -74 108 -44Z",
                c,
                over: p.Plain("M66 -78C74 -116 98 -140 124 -148C114 -118 108 -92 98 -62Z", pink)),
            _ => throw Look.Unknown("fur on a", f.Kind),
        });
    }
}
