namespace Vivevu.Rules.Puzzle;

/// <summary>What the bee does that throws instead of the player.</summary>
public enum BeeMove
{
    /// <summary>Comes out of its honeycomb and flies to the launcher.</summary>
    Come = 2,

    /// <summary>Takes aim.</summary>
    Aim,

    /// <summary>Flies off.</summary>
    Leave,
}
