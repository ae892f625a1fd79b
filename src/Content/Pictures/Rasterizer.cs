using SkiaSharp;
using Svg.Skia;

namespace Vivevu.Content.Pictures;

/// <summary>Turns SVG text into pixels.</summary>
public static class Rasterizer
{
    public static Painting Paint(PictureSource source)
    {
        using var bitmap = Draw(source);
        var full = SKRectI.Create(bitmap.Width, bitmap.Height);
        var part = source.Borders.IsEmpty ? Content(bitmap) : full;

        var pixels = new byte[part.Width * part.Height * 4];
        var all = bitmap.GetPixelSpan();
        for (var y = 0; y < part.Height; y++)
            all.Slice(((part.Top + y) * bitmap.Width + part.Left) * 4, part.Width * 4).CopyTo(pixels.AsSpan(y * part.Width * 4));

        if (source.IsSilhouette)
        {
            for (var i = 0; i < pixels.Length; i += 4)
                pixels[i] = pixels[i + 1] = pixels[i + 2] = pixels[i + 3];
        }

        return new Painting(source, full.Width, full.Height, part.Left, part.Top, part.Width, part.Height, pixels);
    }

    /// <summary>The whole picture, as premultiplied RGBA.</summary>
    public static SKBitmap Draw(PictureSource source)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(source.Svg)
            ?? throw new InvalidDataException($"The picture \"{source.Name}\" can't be read as SVG.");

        var size = picture.CullRect;
        var bitmap = new SKBitmap(new SKImageInfo(
            (int)MathF.Ceiling(size.Width * source.Density),
            (int)MathF.Ceiling(size.Height * source.Density),
            SKColorType.Rgba8888,
            SKAlphaType.Premul));

        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(source.Density);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    // One empty pixel stays on each side, so that a stretched texture fades out instead of being cut off.
    private static SKRectI Content(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, -1, -1);

        for (var y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.Width * 4, bitmap.Width * 4);
            if (row.IndexOfAnyExcept((byte)0) is var first and >= 0)
            {
                left = Math.Min(left, first / 4);
                right = Math.Max(right, row.LastIndexOfAnyExcept((byte)0) / 4);
                top = Math.Min(top, y);
                bottom = y;
            }
        }

        return right < 0
            ? SKRectI.Create(1, 1)
            : new SKRectI(
                Math.Max(left - 1, 0),
                Math.Max(top - 1, 0),
                Math.Min(right + 2, bitmap.Width),
                Math.Min(bottom + 2, bitmap.Height));
    }
}
