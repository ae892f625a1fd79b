namespace Vivevu.Rules.Puzzle;

/// <summary>What ends a stage that isn't won.</summary>
public enum OverType
{
    BubbleRest,
    TimeLimit,

    /// <summary>No limit at all: only a trap ends the play.</summary>
    Trap,
}
