using System.Text;
using FontStashSharp.Interfaces;
using FontStashSharp.Rasterizers.StbTrueTypeSharp;

namespace Vivevu.Engine;

/// <summary>The letters of one font file. Measures are in shares of the font size.</summary>
public sealed class Font
{
    // The rasterizer measures in whole pixels, so letters are measured large.
    private const float MeasuringSize = 1024;

    private readonly IFontSource? source;
    private readonly Dictionary<int, float> advances = [];

    // What the rasterizer calls a size is the height from the highest to the lowest line, not the font's own square.
    private readonly float sizeFactor = 1;

    private byte[] coverage = [];

    /// <summary>A font without letters: it measures like a plain Japanese one, so that screens keep their layout.</summary>
    public Font()
    {
    }

    public Font(byte[] file)
    {
        source = new StbTrueTypeSharpLoader(new StbTrueTypeSharpSettings()).Load(file);

        // A Japanese letter fills its square.
        if (Measure('国') is > 0 and var width)
            sizeFactor = 1 / width;
    }

    /// <summary>How far a letter moves the pen on.</summary>
    public float Advance(int letter)
    {
        if (!advances.TryGetValue(letter, out var advance))
            advances[letter] = advance = source is null ? Guess(letter) : Measure(letter) * sizeFactor;

        return advance;
    }

    /// <summary>
    /// Paints a letter: each byte says how far a pixel is covered, the upper row first. The place is that of the upper
    /// left pixel, seen from the pen, in pixels downwards. None if there is nothing to see.
    /// The array may be longer than the letter, and serves the next one too.
    /// </summary>
    internal (byte[] Pixels, int Width, int Height, int X, int Y)? Paint(int letter, float pixels)
    {
        if (source is null || GlyphOf(letter) is not { } glyph)
            return null;

        var size = pixels * sizeFactor;
        source.GetGlyphMetrics(glyph, size, out _, out var left, out var top, out var right, out var bottom);
        var (width, height) = (right - left, bottom - top);

        if (width <= 0 || height <= 0)
            return null;

        if (coverage.Length < width * height)
            coverage = new byte[width * height * 2];

        source.RasterizeGlyphBitmap(glyph, size, coverage, 0, width, height, width);
        return (coverage, width, height, left, top);
    }

    private static float Guess(int letter) => letter < 0x2000 || letter is >= 0xFF61 and <= 0xFFDC ? 0.6f : 1;

    private float Measure(int letter)
    {
        if (GlyphOf(letter) is not { } glyph)
            return 0;

        source!.GetGlyphMetrics(glyph, MeasuringSize, out var advance, out _, out _, out _, out _);
        return advance / MeasuringSize;
    }

    /// <summary>The letter's own shape, or an empty box for one that the font doesn't know.</summary>
    private int? GlyphOf(int letter)
        => source!.GetGlyphId(letter) ?? (Rune.IsValid(letter) && Rune.IsControl(new Rune(letter)) ? null : source.GetGlyphId('□'));
}
