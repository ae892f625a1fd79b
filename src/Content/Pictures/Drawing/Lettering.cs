using SkiaSharp;
using Vivevu.Content.Fonts;
using static Vivevu.Content.Pictures.Drawing.Shapes;

namespace Vivevu.Content.Pictures.Drawing;

/// <summary>Words inside pictures, as outlines, so that they look the same wherever they are drawn.</summary>
public static class Lettering
{
    private static readonly Lazy<SKTypeface> ExtraBold = new(() => Open(800));
    private static readonly Lazy<SKTypeface> Black = new(() => Open(900));

    /// <summary>Words whose baseline is at y and whose middle is at x.</summary>
    /// <param name="x">Their middle.</param>
    /// <param name="y">Their baseline.</param>
    /// <param name="size">The letters' height.</param>
    /// <param name="text">One line.</param>
    /// <param name="fill">Their colour.</param>
    /// <param name="ink">The colour round them.</param>
    /// <param name="w">How far it reaches; 0 for none.</param>
    /// <param name="within">The greatest width; longer words get smaller.</param>
    /// <param name="black">Heavier letters, for titles.</param>
    public static string Words(
        double x,
        double y,
        double size,
        string text,
        string fill = White,
        string ink = Ink,
        double? w = null,
        double within = double.MaxValue,
        bool black = false)
    {
        using var font = new SKFont((black ? Black : ExtraBold).Value, (float)size);
        var width = font.MeasureText(text);
        if (width > within)
            return Words(x, y, size * within / width, text, fill, ink, w, black: black);

        using var path = font.GetTextPath(text, new SKPoint((float)x - width / 2, (float)y));
        var letters = path.ToSvgPathData();
        var line = w ?? size * 0.2;
        return (line == 0
            ? ""
            : $"<path d=\"{letters}\" fill=\"none\" stroke=\"{ink}\" stroke-width=\"{line}\" stroke-linejoin=\"round\"/>")
            + $"<path d=\"{letters}\" fill=\"{fill}\"/>";
    }

    private static SKTypeface Open(int weight) => SKTypeface.FromFile(FontFiles.Find(weight));
}
