namespace Vivevu.Rules.Puzzle;

/// <summary>What wins a stage.</summary>
public enum ClearType
{
    /// <summary>No plain bubble is left.</summary>
    AllClear,

    /// <summary>All rescue targets are free.</summary>
    Rescue,

    /// <summary>The score has reached its target.</summary>
    Score,
}
