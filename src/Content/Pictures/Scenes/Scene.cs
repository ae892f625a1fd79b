using System.Globalization;
using System.Text.RegularExpressions;

namespace Vivevu.Content.Pictures.Scenes;

/// <summary>A picture put together from others, as content/pictures/scenes describes it.</summary>
public sealed record Scene(string Name, int Width, int Height, bool IsFramed, float Density, IReadOnlyList<Layer> Layers)
{
    private static readonly Regex Heading = new(
        @"^## (?<name>\w+) (?<width>\d+) x (?<height>\d+)(?<framed> framed)?( density (?<density>[\d.]+))?$");

    /// <summary>
    /// Reads the scenes of one file. "## NAME WIDTH x HEIGHT" begins a scene, each line after it is a layer, the rearmost first;
    /// "//" begins a comment.
    /// </summary>
    public static IEnumerable<Scene> Read(string file)
    {
        var lines = File.ReadAllLines(file);
        Scene? scene = null;
        List<Layer> layers = [];

        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Trim() is not { Length: > 0 } line || line.StartsWith("//", StringComparison.Ordinal))
                continue;

            if (Heading.Match(line) is { Success: true } match)
            {
                if (scene is not null)
                    yield return scene;

                layers = [];
                scene = new Scene(
                    match.Groups["name"].Value,
                    int.Parse(match.Groups["width"].ValueSpan, CultureInfo.InvariantCulture),
                    int.Parse(match.Groups["height"].ValueSpan, CultureInfo.InvariantCulture),
                    match.Groups["framed"].Success,
                    match.Groups["density"] is { Success: true } density
                        ? float.Parse(density.ValueSpan, CultureInfo.InvariantCulture)
                        : 1.25f,
                    layers);
            }
            else
            {
                layers.Add(Layer.Parse(line) ?? throw new FaultException(file, i + 1, $"\"{line}\" is no layer of a picture."));
            }
        }

        if (scene is not null)
            yield return scene;
    }
}
