using System.Globalization;
using System.Text.RegularExpressions;
using Vivevu.Content.Pictures.Board;
using Vivevu.Content.Pictures.Drawing;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>
/// The pictures that people draw: the SVG files in the folders of content/pictures. Each folder is an atlas of its name,
/// and its "group.txt" says how the game places and stretches the pictures, one rule a line.
/// </summary>
/// <remarks>
/// <code>
/// density 1.5                    pixels for one unit; else 2
/// apart                          each picture becomes an atlas of its own
/// parts                          only for scenes; the game never sees them alone
/// pivot   NAME x y               0 0 is the lower left corner; else the middle
/// borders NAME left top right bottom   or one number for all four
/// </code>
/// A NAME may hold * for any letters. Later lines win.
/// </remarks>
public static partial class DrawnPictures
{
    public static IEnumerable<AtlasSource> Read(string folder)
        => Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal).SelectMany(ReadGroup);

    /// <summary>
    /// One drawing, with a glass lamp of 96 units for each <c>&lt;use href="#lamp.3" transform="…"/&gt;</c>, and its colour for
    /// each <c>fill="#lamp.3"</c>.
    /// </summary>
    internal static string Svg(string file)
    {
        var pen = new Pen(4, "lamp");
        var drawing = Lamp().Replace(File.ReadAllText(file), lamp => $"<g{lamp.Groups["place"]}>{Bubbles.Draw(pen, Number(lamp))}</g>");
        return LampFill().Replace(drawing, fill => $"fill=\"{Bubbles.Colour(Number(fill))}\"");

        static int Number(Match match) => int.Parse(match.Groups["colour"].ValueSpan, CultureInfo.InvariantCulture);
    }

    private static IEnumerable<AtlasSource> ReadGroup(string folder)
    {
        var rules = Path.Combine(folder, "group.txt") is var file && File.Exists(file)
            ? File.ReadLines(file).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                .Where(line => line.Length > 0).ToArray()
            : [];

        if (rules.Any(rule => rule[0] == "parts"))
            return [];

        PictureSource[] pictures =
        [
            .. Directory.EnumerateFiles(folder, "*.svg")
                .Order(StringComparer.Ordinal)
                .Select(path => rules.Aggregate(new PictureSource(Path.GetFileNameWithoutExtension(path), Svg(path)), Apply)),
        ];

        return rules.Any(rule => rule[0] == "apart")
            ? pictures.Select(picture => new AtlasSource(picture.Name, [picture]))
            : pictures.Length > 0 ? [new AtlasSource(Path.GetFileName(folder), pictures)] : [];
    }

    private static PictureSource Apply(PictureSource picture, string[] rule)
    {
        return rule switch
        {
            ["density", var density] => picture with { Density = Number(density) },
            ["pivot", var name, var x, var y] when Fits(name) => picture with { Pivot = (Number(x), Number(y)) },
            ["borders", var name, var all] when Fits(name)
                => picture with { Borders = new AtlasBorders(Number(all), Number(all), Number(all), Number(all)) },
            ["borders", var name, var left, var top, var right, var bottom] when Fits(name)
                => picture with { Borders = new AtlasBorders(Number(left), Number(bottom), Number(right), Number(top)) },
            ["pivot", ..] or ["borders", ..] or ["apart"] => picture,
            _ => throw new InvalidDataException($"A group.txt says \"{string.Join(' ', rule)}\", which has no meaning."),
        };

        bool Fits(string name) => Regex.IsMatch(picture.Name, "^" + Regex.Escape(name).Replace("\\*", ".*") + "$");
        float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex("<use href=\"#lamp\\.(?<colour>[1-8])\"(?<place>[^>]*)/>")]
    private static partial Regex Lamp();

    [GeneratedRegex("fill=\"#lamp\\.(?<colour>[1-8])\"")]
    private static partial Regex LampFill();
}
