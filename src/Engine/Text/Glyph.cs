namespace Vivevu.Engine;

/// <summary>A letter as it lies on a sheet, ready to be drawn in one size.</summary>
/// <param name="Sheet">The sheet, or none for a letter without a shape, such as a space.</param>
/// <param name="Texels">Its rectangle on the sheet, from 0 to 1.</param>
/// <param name="Box">Its rectangle in pixels, seen from the pen; y goes up.</param>
internal sealed record Glyph(GlyphSheet? Sheet, Quad Texels, Box Box);

/// <summary>What tells one painted letter from another.</summary>
internal readonly record struct GlyphKey(int Letter, FontWeight Weight, int QuarterPixels, int QuarterOutline);
