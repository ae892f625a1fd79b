using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Garden;

/// <summary>
/// Plants that flower as goldfish, in five breeds and five colours. The spots are pictures of their own on the same canvas,
/// so that the game can lay any pattern over any plant.
/// </summary>
public static class GoldfishPlants
{
    public const int Width = 380;
    public const int Height = 480;

    private const int Breeds = 5;

    private static readonly string[] Bodies = ["#ff6a3c", "#f3ecf4", "#5a4a80", "#ffc83d", "#6aa8f0"];
    private static readonly string[] Spots = ["#fff4da", "#e8364a", "#3a2a58", "#ffd75a"];

    // Where the three layers of spots lie on the body: crown, flank and chin.
    private static readonly (double X, double Y, double Width, double Height)[] Layers = [(-10, -62, 48, 34), (58, 22, 30, 40), (-30, 66, 54, 24)];

    public static IEnumerable<AtlasSource> Paint()
    {
        for (var breed = 0; breed < Breeds; breed++)
        {
            for (var colour = 0; colour < Bodies.Length; colour++)
                yield return AtlasSource.Of(Picture($"goldfish_body_{breed}_{colour}", Plant(breed, Bodies[colour])));
        }

        yield return new AtlasSource("goldfish_pattern", [.. Patterns()]);
        yield return new AtlasSource(
            "goldfish_plant",
            [
                Picture("goldfish_child", p => Pot(p) + p.Stroke("M0 -110Q-6 -150 2 -176", Ink, 4.6) + p.Stroke("M0 -110Q-6 -150 2 -176", "#5cae54", 2.8) + Bud(p)),
                Picture("goldfish_dead", p => Pot(p) + Wilted(p)),
                Picture("goldfish_empty", Pot),
            ]);
    }

    private static IEnumerable<PictureSource> Patterns()
        => from layer in Enumerable.Range(0, Layers.Length)
           from breed in Enumerable.Range(0, Breeds)
           from colour in Enumerable.Range(0, Spots.Length)
           select Picture($"goldfish_pattern_{layer}_{breed}_{colour + 1}", p => At(0, -334, p.Clip(Body(breed, inset: 5), Spot(p, layer, Spots[colour]))));

    private static string Spot(Pen p, int layer, string colour)
    {
        var (x, y, width, height) = Layers[layer];
        return p.Plain(Oval(x, y, width, height), colour, 0.95) + p.Plain(Oval(x + width * 0.9, y + height * 0.5, width * 0.3, height * 0.3), colour, 0.95);
    }

    private static PictureSource Picture(string name, Func<Pen, string> draw)
        => new(name, Canvas.Svg(Width, Height, new Pen(4), p => At(150, 464, draw(p)))) { Pivot = (150f / Width, 16f / Height) };

    private static Func<Pen, string> Plant(int breed, string colour) => p => Pot(p, Stem(p) + At(0, -334, Flower(p, breed, colour)));

    private static string Stem(Pen p)
    {
        return p.Stroke("M0 -110C-16 -170 18 -210 4 -262", Ink, 4.8)
            + p.Stroke("M0 -110C-16 -170 18 -210 4 -262", "#5cae54", 3)
            + Leaf(-6, -140, -34, 1) + Leaf(8, -150, 52, 0.94) + Leaf(2, -200, -66, 0.66);

        string Leaf(double x, double y, double turn, double size)
            => At(x, y,
                p.Shape("M0 0C-36 -10 -46 -50 -26 -86C-6 -60 18 -34 0 0Z", "#7bcf6a", shade: 7, rim: 4, over: p.Stroke("M0 0C-12 -24 -20 -50 -24 -80", "#3f8a4c", 0.8)),
                turn,
                size);
    }

    private static string Flower(Pen p, int breed, string colour)
        => Tail(p, breed, colour)
            + Ring(8, (turn, _) => At(0, 0, p.Shape("M-26 -66C-30 -104 30 -104 26 -66Z", "#ffd0a8", w: 0.9, shade: 4, rim: 3), turn))
            + p.Shape(Body(breed), colour, w: 1.1, shade: 13, rim: 7, over: p.Plain(Oval(-4, 62, 60, 30), Lit(colour, 0.6), 0.9))
            + (breed is 3 or 4 ? Crest(p, breed, colour) : "")
            + p.Shape("M44 26C70 30 84 54 78 76C56 76 38 56 44 26Z", Lit(colour), w: 0.9, shade: 4, rim: 3)
            + (breed == 2 ? Bulging(p, -44, colour) + Bulging(p, 24, colour) : Eye(p, -42) + Eye(p, 18))
            + p.Plain(Oval(-60, 20, 11, 7) + Oval(38, 20, 11, 7), "#ff5f7c", 0.5)
            + p.Flat("M-22 14Q-12 8 -2 14Q-2 30 -12 30Q-22 30 -22 14Z", "#a8263c", 0.8);

    private static string Body(int breed, double inset = 0) => breed == 3 ? Oval(0, 4, 92 - inset, 76 - inset) : Oval(0, 0, 84 - inset, 78 - inset);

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
            => At(78, 0,
                p.Shape("M0 0C20 -34 70 -54 104 -36C96 -20 98 -8 106 4C70 26 24 20 0 0Z", Lit(colour, 0.25), shade: 7, rim: 5, over: p.Stroke("M14 -4L88 -28M16 0L92 -2", Mix(colour, White, 0.6), 0.9)),
                turn,
                size);
    }

    /// <summary>The bumps that some breeds wear like a hood.</summary>
    private static string Crest(Pen p, int breed, string colour)
        => Each<(double X, double Y, double R)>(
            breed == 3 ? [(-64, -44, 22), (-34, -66, 24), (2, -74, 25), (38, -62, 22), (62, -38, 19)] : [(-52, -56, 26), (-14, -78, 30), (30, -70, 27), (56, -44, 20)],
            bump => p.Shape(Oval(bump.X, bump.Y, bump.R), Lit(colour, 0.2), w: 0.8, shade: 5, rim: 4));

    private static string Eye(Pen p, double x) => p.Plain(Oval(x, -10, 14, 18), Ink) + p.Plain(Oval(x - 4, -17, 5.4), White) + p.Plain(Oval(x + 5, -3, 2.6), White);

    private static string Bulging(Pen p, double x, string colour) => p.Shape(Oval(x, -14, 28, 30), Lit(colour, 0.35), w: 0.9, shade: 5, rim: 4) + Eye(p, x);

    private static string Bud(Pen p)
        => At(2, -206, p.Shape("M0 34C-36 26 -34 -22 0 -44C34 -22 36 26 0 34Z", "#ff9a7a", shade: 8)
            + p.Stroke("M-18 0q6 6 12 0M6 0q6 6 12 0M-5 12Q0 16 5 12", Ink, 0.9)
            + p.Shape("M-28 12Q0 34 28 12Q24 40 0 42Q-24 40 -28 12Z", "#5cae54", w: 0.9, shade: 3));

    private static string Wilted(Pen p)
        => p.Stroke("M0 -110C-10 -190 60 -200 74 -140", Ink, 4.6)
            + p.Stroke("M0 -110C-10 -190 60 -200 74 -140", "#a8986a", 2.8)
            + At(76, -116, p.Shape(Oval(0, 0, 34, 30), "#b9a0a8", shade: 7) + p.Stroke("M-18 -4q6 6 12 0M6 -4q6 6 12 0M-6 12Q0 7 6 12", Ink, 0.9));

    private static string Pot(Pen p) => Pot(p, "");

    private static string Pot(Pen p, string plant)
        => p.Plain(Oval(0, -2, 104, 15), Ink, 0.3)
            + plant
            + p.Shape("M-78 -96H78L58 0H-58Z", "#4a7fd8", shade: 10, rim: 6, over: p.Stroke("M-90 -46q13 -14 26 0t26 0 26 0 26 0 26 0 26 0 26 0", "#d6ecff", 1.2))
            + p.Shape(Box(-92, -116, 184, 32, 12), "#6a9cf0", shade: 6, rim: 5);
}
