using System.Runtime.InteropServices;

namespace Vivevu.Engine;

/// <summary>Letters on the canvas.</summary>
public sealed partial class Canvas
{
    /// <summary>Draws a text that hangs from its upper left corner.</summary>
    internal void DrawText(TextLayout text, Vector2 corner, Color tint, Color? outline, float outlineWidth)
    {
        var place = Place;
        var size = MathF.Sqrt(MathF.Abs((place.M11 * place.M22) - (place.M12 * place.M21)));

        if (size <= 0)
            return;

        // Letters that grow or shrink for a moment keep their texture; much larger ones get their own.
        var fineness = PixelsPerUnit * MathF.Pow(2, MathF.Round(MathF.Log2(size) * 2) / 2);
        var isUpright = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0
            && MathF.Abs((size * PixelsPerUnit) - fineness) < 0.001f;

        // Resting letters lie exactly on the screen's pixels, which keeps them sharp.
        if (isUpright)
        {
            var onScreen = (place.Apply(corner) - View.Min) * PixelsPerUnit;
            corner += (Vector2.Round(onScreen) - onScreen) / fineness;
        }

        foreach (ref var letter in CollectionsMarshal.AsSpan(text.Letters))
        {
            var key = new GlyphKey(
                letter.Code,
                letter.Weight,
                (int)MathF.Round(letter.Size * fineness * 4),
                outline is null ? 0 : (int)MathF.Round(letter.Size * outlineWidth / 2 * fineness * 4));

            if (letter.Glyph is null || letter.Key != key || letter.StoreVersion != GlyphStore.Version)
            {
                letter.Glyph = GlyphStore.Get(key);
                letter.Key = key;
                letter.StoreVersion = GlyphStore.Version;
            }

            if (letter.Glyph.Sheet is not { } sheet)
                continue;

            var pen = letter.Pen * fineness;

            if (isUpright)
                pen.Round();

            var box = new Box(corner + ((pen + letter.Glyph.Box.Min) / fineness), letter.Glyph.Box.Size / fineness);
            var colour = letter.Colour is { } own ? own * (tint.A / 255f) : tint;
            AddQuad(sheet, box, letter.Glyph.Texels, new Look(colour, (outline ?? default) * (tint.A / 255f)));
        }
    }
}
