using Vivevu.Content.Pictures.Drawing;
using Vivevu.Rules.Puzzle;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Board;

/// <summary>The eight bubbles: glass lanterns with a colour and a mark, so that colour is never the only difference.</summary>
public static class Bubbles
{
    /// <summary>The size of every picture that fills one cell.</summary>
    public const int Size = 96;

    private static readonly string[] marks =
    [
        Oval(0, 0, 6.6),
        "M-6.4 -6.4H6.4V6.4H-6.4Z",
        "M0 -8.8L2.8 -3.2L8.9 -2.3L4.5 2.1L5.5 8.2L0 5.3L-5.5 8.2L-4.5 2.1L-8.9 -2.3L-2.8 -3.2Z",
        "M-7 7C-9 -4 -2 -9 8 -8C9 2 4 9 -7 7Z",
        "M3 -8A8.4 8.4 0 1 0 8 4A7 7 0 0 1 3 -8Z",
        "M0 -8L8 6.4H-8Z",
        "M0 8C-12 -1 -8 -9 -3.6 -8Q-1 -7.6 0 -4.6Q1 -7.6 3.6 -8C8 -9 12 -1 0 8Z",
        "M0 -9C5 -3 7 0 7 3A7 7 0 0 1 -7 3C-7 0 -5 -3 0 -9Z",
    ];

    /// <param name="number">1 to 8, as in the names of the pictures.</param>
    public static string Colour(int number) => $"#{BubbleColours.Rgb(number):x6}";

    public static string Mark(int number) => marks[number - 1];

    /// <summary>A bubble without a face: its mark stands in the middle, where a face hides it.</summary>
    public static string Draw(Pen p, int number)
    {
        var colour = Colour(number);
        var glass = Oval(48, 48, 43);
        return Glass(p, glass, colour)
            + At(48, 48, p.Stroke(Mark(number), Dim(colour, 0.4), 0.6) + p.Plain(Mark(number), Mix(colour, White, 0.85)), size: 1.9)
            + p.Clip(glass, p.Plain("M4 48A44 44 0 0 0 92 48A46 40 0 0 1 4 48Z", Dim(colour, 0.5), 0.18)
                + Faded(0.3, p.Stroke(Oval(48, 48, 39.5), White, 2.6 / p.Line)))
            + Shine(p)
            + p.Stroke(glass, Mix(Ink, colour, 0.12), 4 / p.Line);
    }

    /// <summary>
    /// A character's icon behind the glass. It leaves a broad ring free, since on a board the glass's colour is what counts.
    /// </summary>
    public static string Face(Pen p, string icon) => At(21.1, 20.5, icon, size: 0.42) + Shine(p);

    /// <summary>The same for a bubble that stands alone and shows who somebody is: the face fills the glass.</summary>
    public static string Portrait(Pen p, string icon) => At(13, 11.5, icon, size: 0.54) + Shine(p);

    /// <summary>What lies over a face on the board: the mark, and tinted glass, so that the glass's colour wins over the face's.</summary>
    public static string Front(Pen p, int number) => p.Plain(Oval(48, 48, 40), Colour(number), 0.19) + Shine(p) + Badge(p, number);

    /// <summary>The light on the glass.</summary>
    private static string Shine(Pen p)
        => p.Plain("M17 37C20 24 30 15 42 13C45 13 45 17 42 18C33 20 26 27 23 38C21 42 16 41 17 37Z", White, 0.88)
            + p.Plain(Oval(20.5, 47, 2.8, 3.4), White, 0.85);

    /// <summary>The small mark at the lower right of whatever hides the large one.</summary>
    public static string Badge(Pen p, int number, double x = 76, double y = 76)
        => At(x, y, p.Plain(Oval(0, 0, 13.4), Ink) + p.Plain(Oval(0, 0, 11), Dim(Colour(number), 0.16))
            + At(0, 0, p.Stroke(Mark(number), Ink, 0.7) + p.Plain(Mark(number), White), size: 0.88));

    private static string Glass(Pen p, string path, string colour)
    {
        var id = p.Id();
        return $"<radialGradient id=\"{id}\" cx=\".46\" cy=\".42\" r=\".6\">"
            + Stop(0, Mix(colour, White, 0.3)) + Stop(0.45, Mix(colour, White, 0.08)) + Stop(0.8, colour) + Stop(1, Dim(colour, 0.2))
            + $"</radialGradient><path d=\"{path}\" fill=\"url(#{id})\"/>";

        string Stop(double offset, string tone) => $"<stop offset=\"{offset}\" stop-color=\"{tone}\"/>";
    }
}
