namespace Vivevu.Rules.Puzzle;

/// <summary>How a landing feels.</summary>
public sealed record PazzleBubbleAnimParam
{
    /// <summary>The share of its speed with which a shot presses on into the board.</summary>
    public float set_bubble_speed_mul { get; init; } = 0.4f;

    /// <summary>How hard the nearest neighbours are pushed away.</summary>
    public float set_shake_length { get; init; } = 0.5f;

    /// <summary>What is left of that push from one ring to the next.</summary>
    public float set_shake_mul { get; init; } = 0.5f;

    /// <summary>Seconds from a landing to the turn, long enough for the neighbours to swing back.</summary>
    public float set_shake_all_wait { get; init; } = 0.3f;
}
