using System.Buffers;

namespace Vivevu.Engine;

/// <summary>All painted letters. They are painted when first seen, in exactly the size in which they show.</summary>
internal static class GlyphStore
{
    private const int MostSheets = 8;

    private static readonly Dictionary<GlyphKey, Glyph> glyphs = [];
    private static readonly List<GlyphSheet> sheets = [];

    /// <summary>Changes when letters have been thrown away.</summary>
    public static int Version { get; private set; }

    public static Glyph Get(GlyphKey key)
    {
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Paint(key);

        return glyph;
    }

    /// <summary>Between two frames: starts over if sizes that came and went have filled too many sheets.</summary>
    public static void Tidy()
    {
        if (sheets.Count <= MostSheets)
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
        var margin = (int)MathF.Ceiling(radius) + 1;
        var (width, height) = (letter.Width + (margin * 2), letter.Height + (margin * 2));
        var (sheet, x, y) = Place(width, height);

        if (sheet is null)
            return new Glyph(null, default, default);

        var outline = GlyphOutline.Grow(letter.Pixels, letter.Width, letter.Height, radius, margin);

        for (var row = 0; row < height; row++)
        {
            for (var column = 0; column < width; column++)
            {
                var (innerX, innerY) = (column - margin, row - margin);
                var isInside = innerX >= 0 && innerY >= 0 && innerX < letter.Width && innerY < letter.Height;
                var cover = isInside ? letter.Pixels[(innerY * letter.Width) + innerX] : (byte)0;
                sheet.Set(x + column, y + row, cover, Math.Max(cover, outline[(row * width) + column]));
            }
        }

        ArrayPool<byte>.Shared.Return(outline);
        sheet.NoteChange(y, height);

        var texels = new Box(new Vector2(x, y) / sheet.Width, new Vector2(width, height) / sheet.Width);
        var box = new Box(new Vector2(letter.X - margin, -(letter.Y - margin) - height), new Vector2(width, height));
        return new Glyph(sheet, new Quad(new(texels.Left, texels.Top), texels.Min, new(texels.Right, texels.Bottom), texels.Max), box);
    }

    private static (GlyphSheet? Sheet, int X, int Y) Place(int width, int height)
    {
        foreach (var sheet in sheets)
        {
            if (sheet.TryPlace(width, height, out var x, out var y))
                return (sheet, x, y);
        }

        var fresh = new GlyphSheet();

        if (!fresh.TryPlace(width, height, out var newX, out var newY))
            return (null, 0, 0);

        sheets.Add(fresh);
        return (fresh, newX, newY);
    }
}
