using Vivevu.Content.Pictures.Drawing;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures;

/// <summary>The pictures of 0 to 9 in each look of a counter. All have one width, so that a running number stands still.</summary>
public static class Digits
{
    private const int Width = 46;
    private const int Height = 66;
    private const int Size = 62;
    private const int Baseline = 54;
    private const int Outline = 9;

    // The colours at the top, in the middle and at the foot of a digit.
    private static readonly (string Name, string Top, string Middle, string Foot)[] Looks =
    [
        ("white", White, White, "#e4d4ff"),
        ("gold", "#fffbe0", "#ffd84a", "#ff9f2e"),
        ("flame", "#fff1bf", "#ff8a3c", "#e8364a"),
        ("jade", "#f0ffe6", "#7fe6a8", "#27ae88"),
    ];

    public static AtlasSource Paint() => new(
        "digits",
        [
            .. from look in Looks
               from digit in "0123456789"
               select new PictureSource($"digit_{look.Name}_{digit}", Draw(digit, look.Top, look.Middle, look.Foot)),
        ]);

    private static string Draw(char digit, string top, string middle, string foot) => Canvas.Svg(Width, Height, new Pen(4), _ =>
        "<linearGradient id=\"face\" x1=\"0\" y1=\"0\" x2=\"0\" y2=\"1\">"
        + $"<stop offset=\"0.1\" stop-color=\"{top}\"/><stop offset=\"0.5\" "
        + $"stop-color=\"{middle}\"/><stop offset=\"1\" stop-color=\"{foot}\"/>"
        + "</linearGradient>"
        + Lettering.Words(Width / 2, Baseline + 4, Size, $"{digit}", Ink, w: Outline, black: true)
        + Lettering.Words(Width / 2, Baseline, Size, $"{digit}", "url(#face)", w: Outline, black: true));
}
