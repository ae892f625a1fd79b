namespace Vivevu.Rules.Bundles;

/// <summary>
/// One picture of an atlas. X, Y, Width and Height are pixels on its page, counted from the page's upper left corner.
/// Everything else is in the design's units, with y upwards, as nodes measure.
/// </summary>
public sealed record AtlasPicture(string Name, int Page, int X, int Y, int Width, int Height)
{
    /// <summary>Page pixels for one unit of the design; 2 for most pictures, so that they stay sharp on large screens.</summary>
    public float Density { get; init; } = 1;

    /// <summary>The picture's whole size. Its empty edges aren't on the page.</summary>
    public float FullWidth { get; init; }

    /// <inheritdoc cref="FullWidth"/>
    public float FullHeight { get; init; }

    /// <summary>Empty space left of the part that is on the page.</summary>
    public float Left { get; init; }

    /// <summary>Empty space below the part that is on the page.</summary>
    public float Bottom { get; init; }

    /// <summary>The point that the picture turns round and is placed by: 0, 0 is its lower left corner, 1, 1 its upper right.</summary>
    public float PivotX { get; init; } = 0.5f;

    /// <inheritdoc cref="PivotX"/>
    public float PivotY { get; init; } = 0.5f;

    /// <summary>Edges that keep their size when the picture is stretched.</summary>
    public AtlasBorders Borders { get; init; }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        foreach (var number in (int[])[Page, X, Y, Width, Height])
            writer.Write(number);

        foreach (var number in (float[])
            [Density, FullWidth, FullHeight, Left, Bottom, PivotX, PivotY, Borders.Left, Borders.Bottom, Borders.Right, Borders.Top])
            writer.Write(number);
    }

    internal static AtlasPicture Read(BinaryReader reader)
        => new(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32())
        {
            Density = reader.ReadSingle(),
            FullWidth = reader.ReadSingle(),
            FullHeight = reader.ReadSingle(),
            Left = reader.ReadSingle(),
            Bottom = reader.ReadSingle(),
            PivotX = reader.ReadSingle(),
            PivotY = reader.ReadSingle(),
            Borders = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
        };
}

/// <summary>The edges of a nine-slice picture; all zero for any other.</summary>
public readonly record struct AtlasBorders(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}
