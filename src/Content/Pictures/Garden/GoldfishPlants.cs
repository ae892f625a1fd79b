using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Garden;

/// <summary>
/// Plants that flower as goldfish, in five breeds and five colours: a portrait of each, and the parts from which the garden
/// puts a moving one together. A part turns round the middle of its canvas.
/// </summary>
public static class GoldfishPlants
{
    private const int Breeds = 5;
    private const string Green = "#5cae54";
    private const string StemLine = "M0 0C-16 -60 18 -100 4 -152";

    private static readonly string[] Bodies = ["#ff6a3c", "#f3ecf4", "#5a4a80", "#ffc83d", "#6aa8f0"];
    private static readonly string[] Spots = ["#fff4da", "#e8364a", "#3a2a58", "#ffd75a"];
    private static readonly string[] Moods = ["calm", "blink", "joy", "sing", "sad"];

    // From the best group of ranks to the last.
    private static readonly string[] Rosettes = ["#e86bf0", "#ffc83d", "#e8463c", "#5a8be6", "#27ae88", "#c98550"];

    // Where the three layers of spots lie on the body: crown, flank and chin.
    private static readonly (double X, double Y, double Width, double Height)[] Layers =
        [(-10, -62, 48, 34), (58, 22, 30, 40), (-30, 66, 54, 24)];

    public static IEnumerable<AtlasSource> Paint()
    {
        for (var breed = 0; breed < Breeds; breed++)
        {
            for (var colour = 0; colour < Bodies.Length; colour++)
                yield return Kind($"goldfish_body_{breed}_{colour}", breed, Bodies[colour]);
        }

        yield return new AtlasSource("goldfish_pattern", [.. Patterns()]);
        yield return new AtlasSource(
            "goldfish_plant",
            [
                Part("goldfish_pot", 260, Pot),
                Part("goldfish_stem", 340, Stem),
                Part("goldfish_leaf", 200, Leaf),
                Part("goldfish_child", 260, Bud),
                Part("goldfish_child_tail", 280, p => Tail(p, 3, "#ff9a7a")),
                Part("goldfish_dead", 340, Wilted),
                Part("goldfish_deck", 250, Deck),
                .. Moods.Select(mood => Part($"goldfish_face_{mood}", 200, p => Face(p, mood))),
                .. Rosettes.Select((colour, group) => Part($"goldfish_rank_{group}", 340, p => Rosette(p, colour))),
            ]);
    }

    private static AtlasSource Kind(string name, int breed, string colour) => new(
        name,
        [
            new(name, Canvas.Svg(380, 480, new Pen(4), p => At(150, 464, Portrait(p, breed, colour)))) { Pivot = (150f / 380, 16f / 480) },
            Part($"{name}_tail", 300, p => Tail(p, breed, colour)),
            Part($"{name}_head", 240, p => Head(p, breed, colour)),
            Part($"{name}_marks", 240, p => Marks(p, breed, colour)),
            Part($"{name}_fin", 120, p => SideFin(p, colour)),
        ]);

    private static IEnumerable<PictureSource> Patterns()
        => from layer in Enumerable.Range(0, Layers.Length)
           from breed in Enumerable.Range(0, Breeds)
           from colour in Enumerable.Range(0, Spots.Length)
           select Part(
               $"goldfish_pattern_{layer}_{breed}_{colour + 1}", 240, p => p.Clip(Body(breed, inset: 3), Spot(p, layer, Spots[colour])));

    private static string Spot(Pen p, int layer, string colour)
    {
        var (x, y, width, height) = Layers[layer];
        return p.Plain(Oval(x, y, width, height), colour, 0.95)
            + p.Plain(Oval(x + width * 0.9, y + height * 0.5, width * 0.3, height * 0.3), colour, 0.95);
    }

    private static PictureSource Part(string name, int size, Func<Pen, string> draw)
        => new(name, Canvas.Svg(size, size, new Pen(4), p => At(size / 2.0, size / 2.0, draw(p))));

    private static string Portrait(Pen p, int breed, string colour)
        => At(0, -110, Stem(p) + At(-6, -30, Leaf(p), -34) + At(8, -40, Leaf(p), 52, 0.94) + At(2, -90, Leaf(p), -66, 0.66))
            + At(0, -334, At(78, 0, Tail(p, breed, colour)) + Head(p, breed, colour) + Marks(p, breed, colour)
                + At(44, 26, SideFin(p, colour)) + Face(p, "calm"))
            + Pot(p);

    private static string Stem(Pen p) => p.Stroke(StemLine, Ink, 4.8) + p.Stroke(StemLine, Green, 3);

    private static string Leaf(Pen p) => p.Shape(
        "M0 0C-36 -10 -46 -50 -26 -86C-6 -60 18 -34 0 0Z", "#7bcf6a", shade: 7, rim: 4,
        over: p.Stroke("M0 0C-12 -24 -20 -50 -24 -80", "#3f8a4c", 0.8));

    private static string Head(Pen p, int breed, string colour)
        => Ring(8, (turn, _) => At(0, 0, p.Shape("M-26 -66C-30 -104 30 -104 26 -66Z", "#ffd0a8", w: 0.9, shade: 4, rim: 3), turn))
            + p.Shape(Body(breed), colour, w: 1.1, shade: 13, rim: 7, over: p.Plain(Oval(-4, 62, 60, 30), Lit(colour, 0.6), 0.9));

    /// <summary>What tells the breeds apart, and lies over the spots.</summary>
    private static string Marks(Pen p, int breed, string colour) => Blush(p) + breed switch
    {
        1 => p.Plain(Oval(-34, -52, 13, 9) + Oval(52, -30, 11, 13) + Oval(20, 50, 9, 7), "#fff4da", 0.9)
            + p.Plain(Oval(8, -56, 9, 7) + Oval(34, -48, 5, 5) + Oval(64, 0, 6, 7) + Oval(-44, 46, 7, 6), "#3a2a58", 0.8),
        2 => Bulge(p, -44, colour) + Bulge(p, 20, colour),
        3 or 4 => Crest(p, breed, colour),
        _ => "",
    };

    private static string Blush(Pen p) => p.Plain(Oval(-60, 22, 11, 7) + Oval(36, 22, 11, 7), "#ff5f7c", 0.5);

    private static string SideFin(Pen p, string colour)
        => p.Shape("M0 0C26 4 40 28 34 50C12 50 -6 30 0 0Z", Lit(colour), w: 0.9, shade: 4, rim: 3);

    private static string Body(int breed, double inset = 0)
        => breed == 3 ? Oval(0, 4, 92 - inset, 76 - inset) : Oval(0, 0, 84 - inset, 78 - inset);

    /// <summary>Fins to the right; the last breed's hang down like sleeves.</summary>
    private static string Tail(Pen p, int breed, string colour)
    {
        return breed switch
        {
            1 => Fin(-48, 0.9) + Fin(-16, 1) + Fin(16, 1) + Fin(46, 0.86),
            3 => Fin(-20, 0.72) + Fin(18, 0.7),
            4 => Fin(-30, 1.05) + Fin(38, 1.16) + Fin(2, 1.24),
            _ => Fin(-34, 0.94) + Fin(30, 0.9) + Fin(-2, 1.06),
        };

        string Fin(double turn, double size)
            => At(0, 0,
                p.Shape("M0 0C20 -34 70 -54 104 -36C96 -20 98 -8 106 4C70 26 24 20 0 0Z", Lit(colour, 0.25),
                    shade: 7, rim: 5, over: p.Stroke("M14 -4L88 -28M16 0L92 -2", Mix(colour, White, 0.6), 0.9)),
                turn,
                size);
    }

    /// <summary>The bumps that some breeds wear like a hood.</summary>
    private static string Crest(Pen p, int breed, string colour)
        => Each<(double X, double Y, double R)>(
            breed == 3
                ? [(-64, -44, 22), (-34, -66, 24), (2, -74, 25), (38, -62, 22), (62, -38, 19)]
                : [(-52, -56, 26), (-14, -78, 30), (30, -70, 27), (56, -44, 20)],
            bump => p.Shape(Oval(bump.X, bump.Y, bump.R), Lit(colour, 0.2), w: 0.8, shade: 5, rim: 4));

    private static string Face(Pen p, string mood)
    {
        const string Lips = "#a8263c";
        var small = p.Flat("M-22 14Q-12 8 -2 14Q-2 30 -12 30Q-22 30 -22 14Z", Lips, 0.8);
        var shut = p.Stroke("M-56 -10q14 13 28 0M4 -10q14 13 28 0", Ink, 1.3);

        return mood switch
        {
            "blink" => shut + small,
            "joy" => p.Stroke("M-56 -4q14 -22 28 0M4 -4q14 -22 28 0", Ink, 1.4)
                + p.Flat("M-29 12Q-12 17 5 12Q4 40 -12 40Q-28 40 -29 12Z", Lips, 0.8) + p.Plain(Oval(-12, 32, 8, 5), "#ff8fa0"),
            "sing" => shut + p.Flat(Oval(-12, 26, 12, 16), Lips, 0.8),
            "sad" => Eye(p, -42) + Eye(p, 18) + p.Stroke("M-60 -30l24 -10M12 -40l24 10M-24 28q12 -12 24 0", Ink, 1.1)
                + p.Flat("M-54 6q-12 18 0 21q12 -3 0 -21Z", "#9fe0ff", 0.6),
            _ => Eye(p, -42) + Eye(p, 18) + small,
        };
    }

    private static string Eye(Pen p, double x)
        => p.Plain(Oval(x, -10, 14, 18), Ink) + p.Plain(Oval(x - 4, -17, 5.4) + Oval(x + 5, -3, 2.6), White);

    private static string Bulge(Pen p, double x, string colour)
        => p.Shape(Oval(x, -14, 30, 32), Lit(colour, 0.35), w: 0.9, shade: 5, rim: 4);

    /// <summary>A fry is a bud. It is drawn as large as a grown head, so that the same faces fit.</summary>
    private static string Bud(Pen p)
        => p.Shape(
            "M-4 76C-104 70 -104 -40 -14 -92Q-2 -112 14 -116Q10 -100 16 -88C96 -36 96 70 -4 76Z", "#ff9a7a", w: 1.5, shade: 13, rim: 7)
            + Blush(p)
            + p.Shape("M-74 40Q-44 44 -30 62Q-6 44 20 62Q38 42 68 38Q58 90 -4 90Q-64 90 -74 40Z", Green, w: 1.4, shade: 6, rim: 4);

    private static string Wilted(Pen p)
        => p.Stroke("M0 0C-14 -130 84 -170 96 -84", Ink, 4.6)
            + p.Stroke("M0 0C-14 -130 84 -170 96 -84", "#a8986a", 2.8)
            + At(0, -46, p.Shape("M0 0C-30 -22 -62 0 -64 34C-36 30 -8 26 0 0Z", "#b8a878", shade: 5))
            + At(98, -56, p.Shape("M30 -6C52 -6 70 14 68 40C46 36 32 20 30 -6Z", "#cdb9bd", w: 0.9, shade: 4)
                + p.Shape(Oval(0, 0, 44, 39), "#b9a0a8", shade: 8) + p.Stroke("M-26 -2q7 7 14 0M6 -2q7 7 14 0M-9 18Q-3 12 3 18", Ink, 0.9));

    private static string Pot(Pen p)
        => p.Plain(Oval(0, -2, 104, 15), Ink, 0.3)
            + p.Shape("M-78 -96H78L58 0H-58Z", "#4a7fd8", shade: 10, rim: 6,
                over: p.Stroke("M-90 -46q13 -14 26 0t26 0 26 0 26 0 26 0 26 0 26 0", "#d6ecff", 1.2))
            + p.Shape(Box(-92, -116, 184, 32, 12), "#6a9cf0", shade: 6, rim: 5);

    /// <summary>A piece of the veranda that the pots stand on; pieces join side by side.</summary>
    private static string Deck(Pen p)
        => p.Plain("M-130 -122H130V130H-130Z", "#c9834e")
            + p.Plain("M-130 -122H130V-102H-130Z", "#efc07c")
            + p.Stroke("M-130 -40H130M-130 30H130M-130 100H130M-60 -102V-40M70 -40V30M-20 30V100", "#8f4f48", 0.8)
            + p.Stroke("M-130 -122H130", Ink, 1.2);

    private static string Rosette(Pen p, string colour)
        => p.Shape("M-20 30L-78 150L-42 140L-24 164L24 50ZM20 30L78 150L42 140L24 164L-24 50Z", colour, shade: 7, rim: 4)
            + Ring(14, (turn, _) => At(0, 0, p.Shape("M-24 -76C-28 -120 28 -120 24 -76Z", colour, w: 0.9, shade: 4, rim: 3), turn))
            + p.Shape(Oval(0, 0, 86), "#ffcf57", shade: 6, rim: 5)
            + p.Shape(Oval(0, 0, 72), "#fff4da", w: 0.7, shade: 6);
}
