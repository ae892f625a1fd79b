namespace Vivevu.Tests.Economy;

/// <summary>How well and how often a simulated player plays.</summary>
/// <param name="Slips">How often the player throws without much thought, from 0 to 1.</param>
/// <param name="Hours">When the player logs in each day.</param>
public sealed record Habits(float Slips, int[] Hours)
{
    public static readonly Habits Skilled = new(0.4f, [8, 13, 20]);
    public static readonly Habits Clumsy = new(0.9f, [8, 13, 20]);
    public static readonly Habits Casual = new(0.7f, [20]);
}
