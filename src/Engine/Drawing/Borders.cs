namespace Vivevu.Engine;

/// <summary>Four widths along the edges of a rectangle.</summary>
public readonly record struct Borders(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => this == default;
}
