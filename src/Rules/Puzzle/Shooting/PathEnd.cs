namespace Vivevu.Rules.Puzzle;

/// <summary>What a shot meets at the end of its way.</summary>
public enum PathEnd
{
    /// <summary>Nothing, or too many walls: the shot bursts on its way.</summary>
    Nowhere,

    /// <summary>A piece or the ceiling: the shot takes a cell.</summary>
    Cell,

    Cloud,
    Floor,
}
