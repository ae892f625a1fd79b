/*
 * Paints each letter once per key and remembers where it lies on a shared sheet. Get paints on a
 * miss: Place finds room, RoomFor reserves bytes in one common buffer, and Paint fills them. These
 * pixels reach the graphics card only with Upload, so a frame's letters must be asked for before
 * it. Tidy drops sheets and glyphs together, since glyphs point into sheets, and raises Version so
 * that holders of old glyphs can tell.
 */
using System.Buffers;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Vivevu.Engine;

/// <summary>All painted letters. They are painted when first seen, in exactly the size in which they show.</summary>
internal static class GlyphStore
{
    private const int MostSheets = 8;

    private static readonly Dictionary<GlyphKey, Glyph> glyphs = [];
    private static readonly List<GlyphSheet> sheets = [];

    // The letters that were painted since the last frame. Once on the graphics card, they are kept nowhere else.
    private static readonly List<(GlyphSheet Sheet, Rectangle Place, int Start)> waiting = [];
    private static byte[] waitingPixels = new byte[1 << 20];
    private static int waitingBytes;

    /// <summary>Changes when letters have been thrown away.</summary>
    public static int Version { get; private set; }

    public static Glyph Get(GlyphKey key)
    {
        // A letter that can't be painted is stored too, as a glyph without a sheet, so it isn't
        // tried again until Tidy clears the store.
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Paint(key);

        return glyph;
    }

    /// <summary>Before a frame is painted: brings its new letters to the graphics card.</summary>
    public static void Upload(GraphicsDevice device)
    {
        foreach (var (sheet, place, start) in waiting)
            sheet.Write(device, place, waitingPixels, start);

        waiting.Clear();
        waitingBytes = 0;
    }

    /// <summary>After it: starts over if sizes that came and went have filled too many sheets, or if the sheets were lost.</summary>
    public static void Tidy(GraphicsDevice device)
    {
        // The limit is checked only here, so a frame may go past it. Without sheets the second
        // test gives null, which counts as not lost.
        if (sheets.Count <= MostSheets && sheets.FirstOrDefault()?.IsLost(device) != true)
            return;

        foreach (var sheet in sheets)
            sheet.Free();

        sheets.Clear();
        glyphs.Clear();
        Version++;
    }

    private static Glyph Paint(GlyphKey key)
    {
        if (Fonts.Of(key.Weight).Paint(key.Letter, key.QuarterPixels / 4f) is not { } letter)
            return new Glyph(null, default, default);

        var radius = key.QuarterOutline / 4f;
        // An outline of 5 quarters gives radius 1.25 and margin 3, so a letter of 20 by 24 takes
        // 26 by 30.
        var margin = (int)MathF.Ceiling(radius) + 1;
        var (width, height) = (letter.Width + (margin * 2), letter.Height + (margin * 2));
        var (sheet, x, y) = Place(width, height);

        if (sheet is null)
            return new Glyph(null, default, default);

        var outline = GlyphOutline.Grow(letter.Pixels, letter.Width, letter.Height, radius, margin);
        var pixels = RoomFor(sheet, new(x, y, width, height));

        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
            {
                var (innerX, innerY) = (column - margin, row - margin);
                var isInside = innerX >= 0 && innerY >= 0 && innerX < letter.Width && innerY < letter.Height;
                var cover = isInside ? letter.Pixels[(innerY * letter.Width) + innerX] : (byte)0;
                var at = (row * width) + column;
                var pixel = pixels.Slice(at * GlyphSheet.PixelBytes, GlyphSheet.PixelBytes);
                pixel[0] = pixel[1] = pixel[2] = cover;
                // The margin has no cover, only outline. Alpha never falls below the cover, even
                // where the outline is thinner.
                pixel[3] = Math.Max(cover, outline[at]);
            }
        }

        ArrayPool<byte>.Shared.Return(outline);

        var texels = new Box(new Vector2(x, y) / sheet.Width, new Vector2(width, height) / sheet.Width);
        // Rows count downwards, the box upwards from its lower edge: letter.Y -20, margin 3 and
        // height 30 make it run from -7 to 23.
        var box = new Box(new Vector2(letter.X - margin, -(letter.Y - margin) - height), new Vector2(width, height));
        return new Glyph(sheet, new Quad(new(texels.Left, texels.Top), texels.Min, new(texels.Right, texels.Bottom), texels.Max), box);
    }

    private static Span<byte> RoomFor(GlyphSheet sheet, Rectangle place)
    {
        var start = waitingBytes;
        waitingBytes += place.Width * place.Height * GlyphSheet.PixelBytes;

        // Resizing copies the earlier letters, so their starts stay valid, but a span taken before
        // it still points to the old array.
        if (waitingBytes > waitingPixels.Length)
            Array.Resize(ref waitingPixels, waitingBytes * 2);

        waiting.Add((sheet, place, start));
        return waitingPixels.AsSpan(start..waitingBytes);
    }

    private static (GlyphSheet? Sheet, int X, int Y) Place(int width, int height)
    {
        foreach (var sheet in sheets)
        {
            if (sheet.TryPlace(width, height, out var x, out var y))
                return (sheet, x, y);
        }

        var fresh = new GlyphSheet();

        // An empty sheet refuses only a letter that is wider or higher than itself; it is then not
        // kept.
        if (!fresh.TryPlace(width, height, out var newX, out var newY))
            return (null, 0, 0);

        sheets.Add(fresh);
        return (fresh, newX, newY);
    }
}
