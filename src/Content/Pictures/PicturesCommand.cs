using System.Globalization;
using System.IO.Enumeration;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>The picture commands of the content program, for work on the pictures alone.</summary>
public static class PicturesCommand
{
    /// <summary>Writes every atlas into a folder.</summary>
    public static void Build(string content, string output)
    {
        Directory.CreateDirectory(output);
        Parallel.ForEach(AllPictures.Read(content), atlas =>
        {
            using var file = File.Create(Path.Combine(output, atlas.Name + AtlasFile.Extension));
            atlas.Build().Write(file);
        });
    }

    /// <summary>Draws the pictures whose names fit a pattern such as "piece_*" on one sheet, to be looked at.</summary>
    public static void Sheet(string content, string output, string pattern, string scale = "1")
        => ContactSheet.Write(
            output,
            [.. AllPictures.Read(content).SelectMany(atlas => atlas.Pictures)
                .Where(picture => FileSystemName.MatchesSimpleExpression(pattern, picture.Name))],
            float.Parse(scale, CultureInfo.InvariantCulture));
}
