/*
 * Draws all pictures at one scale, finds their places row by row, and only then makes the sheet,
 * since its height follows from the last row. The arrays drawn, names and places belong together
 * by index, which is why the parallel drawing keeps its order.
 */
using SkiaSharp;

namespace Vivevu.Content.Pictures;

/// <summary>Draws pictures side by side into one PNG, for the eye.</summary>
public static class ContactSheet
{
    private const int SheetWidth = 1600;
    private const int Gap = 8;
    private const int NameHeight = 14;

    private static readonly SKColor Dusk = new(0x4A, 0x34, 0x80);

    public static void Write(string file, IEnumerable<PictureSource> pictures, float scale)
    {
        SKBitmap[] drawn = [.. pictures.AsParallel().AsOrdered().Select(picture => Rasterizer.Draw(picture with { Density = scale }))];
        // This goes through pictures a second time, so they must come out the same and in the same
        // order twice.
        string[] names = [.. pictures.Select(picture => picture.Name)];

        var places = new SKPoint[drawn.Length];
        var (x, y, row) = (Gap, Gap, 0);
        for (var i = 0; i < drawn.Length; i++)
        {
            // A picture wider than the sheet stays where it is if it already stands first in a
            // row; a new row would not help it.
            if (x + drawn[i].Width + Gap > SheetWidth && x > Gap)
                (x, y, row) = (Gap, y + row + Gap, 0);

            places[i] = new SKPoint(x, y);
            x += drawn[i].Width + Gap;
            row = Math.Max(row, drawn[i].Height + NameHeight);
        }

        using var sheet = new SKBitmap(SheetWidth, y + row + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 10);
        using var paint = new SKPaint { Color = SKColors.White };
        canvas.Clear(Dusk);
        for (var i = 0; i < drawn.Length; i++)
        {
            canvas.DrawBitmap(drawn[i], places[i], SKSamplingOptions.Default);
            canvas.DrawText(names[i], places[i].X, places[i].Y + drawn[i].Height + NameHeight - 4, SKTextAlign.Left, font, paint);
            drawn[i].Dispose();
        }

        using var png = sheet.Encode(SKEncodedImageFormat.Png, 90);
        using var output = File.Create(file);
        png.SaveTo(output);
    }
}
