namespace Vivevu.Engine;

/// <summary>A named part of a <see cref="Sheet"/>. Sizes are in the design's units, whatever the texture's fineness.</summary>
public sealed class Picture
{
    /// <param name="name">The name by which sprites ask for it.</param>
    /// <param name="sheet">The texture that holds its pixels.</param>
    /// <param name="x">Pixels from the sheet's left edge.</param>
    /// <param name="y">Pixels from the sheet's upper edge.</param>
    /// <param name="width">Pixels on the sheet.</param>
    /// <param name="height">Pixels on the sheet.</param>
    /// <param name="density">Pixels for one unit.</param>
    public Picture(string name, Sheet sheet, int x, int y, int width, int height, float density = 1)
    {
        Name = name;
        Sheet = sheet;
        Size = new Vector2(width, height) / density;
        Part = new Box(Vector2.Zero, Size);
        TexelMin = new Vector2((float)x / sheet.Width, (float)(y + height) / sheet.Height);
        TexelMax = new Vector2((float)(x + width) / sheet.Width, (float)y / sheet.Height);
        Texels = Box.FromCorners(TexelMin, TexelMax);
    }

    public string Name { get; }

    public Sheet Sheet { get; }

    public Vector2 Size { get; init; }

    /// <summary>The part that has pixels, seen from the lower left corner. The rest is empty and not on the sheet.</summary>
    public Box Part { get; init; }

    /// <summary>The point by which it is placed, from 0, 0 at the lower left to 1, 1.</summary>
    public Vector2 Pivot { get; init; } = Corner.Centre;

    /// <summary>Edges that keep their size when the picture is stretched.</summary>
    public Borders Borders { get; init; }

    /// <summary>The lower left corner of <see cref="Part"/> on the sheet, from 0 to 1; y goes down there.</summary>
    internal Vector2 TexelMin { get; }

    internal Vector2 TexelMax { get; }

    internal Quad Texels { get; }

    internal Vector2 TexelAt(Vector2 point) => TexelMin + ((TexelMax - TexelMin) * (point - Part.Min) / Part.Size);
}
