/*
 * Builds the icon by looking up two finished pictures by name, rasterizing each and drawing them
 * over one another on a square bitmap, which is then written as a PNG.
 */
using SkiaSharp;

namespace Vivevu.Content.Pictures;

/// <summary>The window's icon: a character in its bubble.</summary>
public static class WindowIcon
{
    private const int Size = 128;

    /// <summary>
    /// From back to front: the later picture covers the earlier one.
    /// </summary>
    private static readonly string[] layers = ["bubble_color_0004", "skin_bubble_0001_0001"];

    /// <summary>Writes the icon as a PNG file.</summary>
    public static void Write(string content, string path)
    {
        var pictures = AllPictures.Read(content).SelectMany(atlas => atlas.Pictures).ToLookup(picture => picture.Name);
        using var icon = new SKBitmap(Size, Size);
        using var canvas = new SKCanvas(icon);

        foreach (var layer in layers)
        {
            // A lookup gives an empty sequence for an unknown name, so First throws if a picture
            // is missing.
            var source = pictures[layer].First();
            using var bitmap = Rasterizer.Draw(source with { Density = 2 });
            using var image = SKImage.FromBitmap(bitmap);
            canvas.DrawImage(image, SKRect.Create(Size, Size), new SKSamplingOptions(SKCubicResampler.Mitchell));
        }

        using var png = icon.Encode(SKEncodedImageFormat.Png, 100);
        Project.WriteWhole(path, png.ToArray());
    }
}
