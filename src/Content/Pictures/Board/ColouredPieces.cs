/*
 * Builds the SVG pictures of the board pieces, lamps, marks and plain bubbles, once for every
 * bubble colour. Paint is an iterator, so a colour's pictures are drawn when the caller reaches
 * them. It sets names and frames, and the painters below return SVG text in which later parts lie
 * over earlier ones. Number and colour come from Bubbles, and most pieces end with its Badge, so
 * that the mark stays on top.
 */
using Vivevu.Content.Pictures.Drawing;
using Vivevu.Rules.Puzzle;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Board;

/// <summary>Board pieces that come in the colour of every bubble.</summary>
public static class ColouredPieces
{
    private const string Gold = "#ffc83d";

    /// <summary>The pieces join the board's atlas; the colours of the cast's bubbles are asked for one by one.</summary>
    public static IEnumerable<AtlasSource> Paint()
    {
        // Numbers start at 1, as Bubbles expects. It has eight marks, so a ninth colour would
        // throw until it gets a mark too.
        for (var number = 1; number <= BubbleColours.Count; number++)
        {
            var (n, colour) = (number, Bubbles.Colour(number));
            yield return AtlasSource.Of(Cell($"bubble_color_{n:D4}", p => Bubbles.Draw(p, n)));
            // The drawing for 96 units grows by 160 / 96, about 1.67, and its lines with it. Whole
            // numbers would divide to 1, hence 160.0.
            yield return AtlasSource.Of(new PictureSource(
                $"unit_bubble_color_{n:D4}",
                Canvas.Svg(160, 160, new Pen(4), p => At(0, 0, Bubbles.Draw(p, n), size: 160.0 / Bubbles.Size))));

            // The lamp has the same drawing as bubble_color, but at Density 1 the atlas gives its
            // sizes in undivided pixels.
            yield return new AtlasSource(
                "effects",
                [
                    Cell($"lamp_{n:D4}", p => Bubbles.Draw(p, n)) with { Density = 1 },
                    new PictureSource($"mark_lit_{n:D4}", Canvas.Svg(52, 52, new Pen(4), p => LitMark(p, n, colour))),
                ]);
            yield return new AtlasSource(
                "board",
                [
                    Cell($"bubble_mark_{n:D4}", p => Bubbles.Front(p, n)),
                    Cell($"piece_plus_{n:D4}", p => Plus(p, n, colour)),
                    Cell($"piece_minus_{n:D4}", p => Minus(p, n, colour)),
                    Cell($"piece_key_{n:D4}", p => Key(p, n, colour)),
                    Cell($"piece_timer_{n:D4}", p => Timer(p, n, colour)),
                    Cell($"piece_help_{n:D4}", p => Help(p, n, colour)),
                    Cell($"piece_help_open_{n:D4}", p => OpenCage(p, colour)),
                    Cell($"piece_snake_{n:D4}", p => Snake(p, n, colour)),
                    Cell($"piece_chameleon_{n:D4}", p => Chameleon(p, n, colour)),

                    // It covers seven cells; its middle is that of the cell in the middle.
                    new PictureSource($"piece_balloon_{n:D4}", Canvas.Svg(272, 300, new Pen(4), p => Balloon(p, n, colour)))
                    {
                        // The pivot counts from the bottom and the drawing from the top: the
                        // middle cell lies 136 down, so 164 of 300 remain below it, about 0.547.
                        Pivot = (0.5f, 1 - 136 / 300f),
                    },
                ]);
        }
    }

    private static PictureSource Cell(string name, Func<Pen, string> draw)
        => new(name, Canvas.Svg(Bubbles.Size, Bubbles.Size, new Pen(4), draw));

    /// <summary>The mark alone, in the colour of its bubble, as it flies off a burst one.</summary>
    private static string LitMark(Pen p, int n, string colour)
        => At(26, 26, p.Stroke(Bubbles.Mark(n), Ink, 1.15) + p.Stroke(Bubbles.Mark(n), colour, 0.35) + p.Plain(Bubbles.Mark(n), colour), size: 2.2);

    /// <summary>
    /// The side pieces are drawn round x = 0 and mirrored about the middle, so x = 46 lands at 94
    /// and at 2. They come first, and the round body covers their inner ends.
    /// </summary>
    private static string Plus(Pen p, int n, string colour)
        => Each([1, -1],
                k => At(
                    48, 0,
                    Flip(k, p.Shape("M10 34C8 14 22 0 46 2C46 9 43 13 38 15C42 17 41 23 35 25C37 29 33 36 20 44Z",
                        "#fff8e6", w: 0.8, shade: 3, rim: 2))))
            + p.Shape(Oval(48, 53, 40), colour, shade: 5, rim: 3)
            + p.Shape("M41 32H55V47H70V61H55V76H41V61H26V47H41Z", "#fffbe6", w: 0.8, shade: 4, rim: 2)
            + Bubbles.Badge(p, n, 78, 80);

    /// <summary>
    /// Both corners are one path, so they share one gradient, which runs on from the left one to
    /// the right one.
    /// </summary>
    private static string Minus(Pen p, int n, string colour)
        => p.Shape("M18 30L8 6L34 18ZM78 30L88 6L62 18Z", "#ffe2ae", w: 0.8, shade: 3, rim: 2)
            + p.Shape(Oval(48, 53, 40), colour, shade: 5, rim: 3)
            + p.Shape(Box(25, 46, 46, 15, 3), "#fffbe6", w: 0.8, shade: 4, rim: 2)
            + Bubbles.Badge(p, n, 78, 80);

    /// <summary>
    /// The key is drawn round its own origin, from about -41 to 42, so that it turns about its
    /// middle. The dark oval on its head passes for a hole, as it has the bubble's colour, only
    /// dimmer.
    /// </summary>
    private static string Key(Pen p, int n, string colour)
        => p.Shape(Oval(48, 51, 40), colour, shade: 5, rim: 3)
            + At(48, 50,
                p.Shape("M-6 -10H6V18H18V27H11V32H21V42H-6Z", Gold, w: 0.9, shade: 3)
                    + p.Shape(Oval(0, -22, 20, 19), Gold, w: 0.9, shade: 5)
                    + p.Flat(Oval(0, -22, 8), Dim(colour, 0.3), 0.7),
                turn: 24, size: 0.8)
            + Bubbles.Badge(p, n, 78, 80);

    /// <summary>
    /// The badge stays clear of Bomb's dial: their middles are 40.6 apart, while the radii, 22 and
    /// 13.4, add up to 35.4. Keep that gap when moving either.
    /// </summary>
    private static string Timer(Pen p, int n, string colour)
        => Bomb(p, colour) + Bubbles.Badge(p, n, 80, 80);

    /// <summary>
    /// From back to front: the figure inside the cage, the bars across it, the roof over the bars'
    /// upper ends, and the badge on top of all.
    /// </summary>
    private static string Help(Pen p, int n, string colour)
        => Cage(p, colour, Stray(p, 48, 58, 1.02)) + Bars(p, 22, 84, colour) + Roof(p, colour) + Bubbles.Badge(p, n, 80, 80);

    /// <summary>
    /// Without bars or figure, only a dark hollow is left. It takes no number because it bears no
    /// mark.
    /// </summary>
    private static string OpenCage(Pen p, string colour) => Cage(p, colour, p.Plain(Oval(48, 56, 22), Dim(colour, 0.6))) + Roof(p, colour);

    /// <summary>
    /// The handle comes first so that the body hides its ends. Two equal stops replace Shape's
    /// usual gradient with one even colour, and whatever is passed as inside gets cut off at the
    /// oval and lies under its shade and rim.
    /// </summary>
    private static string Cage(Pen p, string colour, string inside)
        => Handle(p, colour) + p.Shape(Oval(48, 53, 41), colour, shade: 4, rim: 2, over: inside, stops: [(0, colour), (1, colour)]);

    private static string Roof(Pen p, string colour) => p.Shape("M16 28C24 8 72 8 80 28Q48 20 16 28Z", colour, w: 0.8, shade: 2, rim: 1);

    // The coil is drawn a little larger than the cell that it has to fit into.
    private static string Snake(Pen p, int n, string colour) => At(3.6, 4, Coil(p, colour), size: 0.9) + Bubbles.Badge(p, n, 76, 71);

    /// <summary>
    /// The body reaches furthest left at x = 9, and half its ink, 12.4, takes that to -3.4. Snake's
    /// size of 0.9 and shift of 3.6 bring it to about 0.5, just inside the cell.
    /// </summary>
    private static string Coil(Pen p, string colour)
    {
        var ring = "M76 74C52 96 10 82 9 46C9 20 38 3 64 12C88 22 92 48 76 60C66 66 58 62 58 54";
        // A wide ink line under a narrower coloured one makes an outline: 6.2 and 4.2 times 4
        // leave 4 of ink on either side. The stripes are 16.5 wide, so they stay within the 16.8
        // of colour.
        return p.Stroke("M70 78Q84 88 93 78", Ink, 4.4)
            + p.Stroke("M70 78Q84 88 93 78", colour, 2.4)
            + p.Stroke(ring, Ink, 6.2)
            + p.Stroke(ring, colour, 4.2)
            + $"<path d=\"{ring}\" fill=\"none\" stroke=\"{Lit(colour, 0.78)}\" stroke-width=\"16.5\" stroke-dasharray=\"3 22\"/>"
            + p.Stroke("M13 40C17 24 31 12 46 11", White, 0.7)
            + p.Stroke("M34 72V84M34 84l-6 5M34 84l6 5", Ink, 1.8)
            + p.Stroke("M34 72V84M34 84l-6 5M34 84l6 5", "#ff6f84", 0.9)
            + p.Shape("M36 28C58 28 66 44 62 58C58 76 14 76 10 58C6 44 14 28 36 28Z", colour, shade: 5,
                over: p.Plain(Oval(36, 70, 24, 12), Lit(colour, 0.72)))
            + p.Stroke("M17 50q6 6 12 0M43 50q6 6 12 0", Ink, 1.1)
            + p.Stroke("M29 61Q36 66 43 61", Ink, 0.8);
    }

    // A high crest, an eye like a turret and a rolled tail: nothing else looks like that.
    private static string Chameleon(Pen p, int n, string colour)
    {
        const string tail = "M60 70C80 72 90 56 85.5 42C80 29 64 33 66 45C68 54 78 52 76 45";
        // Tail and legs come before the body, which hides where they join. Its spots go in through
        // over, so Shape cuts them at the silhouette. The eye is stacked last, from the widest
        // oval to the glint.
        return p.Stroke(tail, Ink, 4)
            + p.Stroke(tail, Lit(colour, 0.2), 2.1)
            + p.Shape("M22 78H36V92H16ZM46 80H60V92H40Z", colour, w: 0.9, shade: 3, rim: 2)
            + p.Shape("M7 58C8 44 16 34 26 28C32 14 46 4 62 3C64 16 64 26 60 34C72 44 76 60 68 72C60 85 40 88 24 83C14 79 6 70 7 58Z", colour, shade: 6,
                over: p.Plain(Oval(34, 84, 28, 12), Lit(colour, 0.5))
                    + p.Stroke("M34 24Q44 14 56 11", Lit(colour, 0.6), 1)
                    + Each([(58, 46, 5), (62, 58, 4), (50, 34, 3.6)], (x, y, r) => p.Plain(Oval(x, y, r), Lit(colour, 0.6))))
            + p.Shape(Oval(33, 47, 15.5), Lit(colour, 0.35), w: 0.9, shade: 4, rim: 3)
            + p.Stroke(Oval(32, 47, 10.4), Dim(colour, 0.25), 0.5)
            + p.Plain(Oval(30, 47, 7), Ink)
            + p.Plain(Oval(27.6, 44, 2.6), White)
            + p.Stroke("M9 64Q26 77 46 68", Ink, 1)
            + Bubbles.Badge(p, n, 78, 78);
    }

    // The game writes the turns left on the dial.
    private static string Bomb(Pen p, string colour)
        => p.Stroke("M62 20Q66 6 78 10", Ink, 2.6)
            + p.Stroke("M62 20Q66 6 78 10", "#f0c684", 1.3)
            + p.Plain(Star(82, 12, 13, 0.45, 7), "#ff7a2e")
            + p.Plain(Star(82, 12, 7, 0.5, 7), "#fffbe0")
            + At(57, 22, p.Shape(Box(-14, -7, 28, 16, 4), Gold, w: 0.9, shade: 3, rim: 2), turn: 16)
            + p.Shape(Oval(48, 54, 40), colour, shade: 5, rim: 3)
            + p.Shape(Oval(48, 55, 22), "#fff4da", w: 0.9, shade: 3)
            + p.Stroke("M25 33L37 40M71 33L59 40", Ink, 1.5);

    /// <summary>A rescue target, drawn as a little light.</summary>
    private static string Stray(Pen p, double x, double y, double s)
        => At(x, y,
            p.Shape("M2 -26C8 -18 22 -10 22 6C22 18 12 22 0 22C-12 22 -22 18 -22 6C-22 -8 -10 -12 2 -26Z", "#f6fbff", w: 0.8,
                    shade: 4,
                    rim: 3)
                + p.Plain(Oval(-8, 3, 3.4, 4.6) + Oval(8, 3, 3.4, 4.6), Ink)
                + p.Plain(Oval(-9, 1, 1.4) + Oval(7, 1, 1.4), White)
                + p.Plain("M12 8c-4 6 -3 10 0 10s4 -4 0 -10Z", "#5fc8ff")
                + p.Stroke("M-3 13Q0 10 3 13", Ink, 0.6),
            size: s);

    private static string Handle(Pen p, string colour)
        => p.Stroke("M34 20C32 0 64 0 62 20", Ink, 2.2) + p.Stroke("M34 20C32 0 64 0 62 20", colour, 1.2);

    /// <summary>
    /// The space after each number parts x from top: "M28 " with 22 and 84 becomes "M28 22V84".
    /// </summary>
    private static string Bars(Pen p, double top, double low, string colour)
        => Each(["M28 ", "M68 "], m => p.Stroke($"{m}{top}V{low}", Ink, 1.2) + p.Stroke($"{m}{top}V{low}", Lit(colour), 0.55));

    /// <summary>
    /// BalloonSkin starts at 60 degrees and takes six steps of 60, so it ends where it began, with
    /// bulges at 90, 150 and so on. The seams use the same six directions. They reach 131 from the
    /// middle, the skin only about 123 at a bulge, so Shape trims them. The mark fills the face,
    /// which makes a badge needless.
    /// </summary>
    private static string Balloon(Pen p, int n, string colour)
        => p.Stroke("M136 262Q150 280 136 296", Ink, 1.6)
            + p.Stroke("M136 262Q150 280 136 296", Gold, 0.8)
            + p.Shape("M136 244L156 268Q136 278 116 268Z", Dim(colour, 0.15), w: 1.1, shade: 4)
            + p.Shape(BalloonSkin(), colour, w: 1.2, shade: 16, rim: 8,
                stops: [(0, Lit(colour, 0.3)), (0.45, colour), (1, Dim(colour, 0.18))],
                over: Ring(6, (turn, _) => At(136, 136, Seam(p), turn)))
            + p.Plain("M52 104C58 66 88 40 122 34C130 34 130 44 122 46C94 52 72 74 66 108C62 118 50 114 52 104Z", White, 0.85)
            + p.Plain(Oval(58, 132, 7, 9), White, 0.8)
            + p.Shape(Oval(136, 136, 46), "#fff4da", shade: 7)
            + At(136, 132, p.Plain(Bubbles.Mark(n), colour), size: 3.1)
            + p.Stroke("M92 176q8 10 16 0M164 176q8 10 16 0", Ink, 1.3)
            + p.Stroke("M128 192Q136 200 144 192", Ink, 1.2);

    /// <summary>Six bulges, one over each outer cell.</summary>
    private static string BalloonSkin()
        => $"M{Spot(136, 136, 116, 60)}"
            + Ring(6, (turn, _) => $"Q{Spot(136, 136, 146, turn + 90)} {Spot(136, 136, 116, turn + 120)}") + "Z";

    /// <summary>Where one of the covered cells shows through, above the middle.</summary>
    private static string Seam(Pen p)
        => Faded(0.4, p.Stroke(Ring(10, (turn, _) => $"M{Spot(90, 0, 41, turn)}L{Spot(90, 0, 41, turn + 18)}"), White));
}
