using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Pictures;

/// <summary>A picture before it is painted: its SVG text, and how the game will place and stretch it.</summary>
public sealed record PictureSource(string Name, string Svg)
{
    /// <summary>Pixels for one unit of the design.</summary>
    public float Density { get; init; } = 2;

    /// <summary>0, 0 is the lower left corner, 1, 1 the upper right.</summary>
    public (float X, float Y) Pivot { get; init; } = (0.5f, 0.5f);

    public AtlasBorders Borders { get; init; }

    /// <summary>Only the outline counts; everything within is white, to flash or to be tinted.</summary>
    public bool IsSilhouette { get; init; }
}
