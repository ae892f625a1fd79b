namespace Vivevu.Server.Player;

/// <summary>Which tutorials the player has seen: the steps of the main tutorial, and one bit for each of the others.</summary>
public sealed class Tutorials
{
    public const int LastStep = 4;
    public const int Words = 4;

    public int Step { get; set; }

    public int Menu { get; set; }

    public int[] Items { get; set; } = new int[Words];

    public int[] Gimmicks { get; set; } = new int[Words];

    /// <summary>The tutorial stage has been played.</summary>
    public bool HasPlayed => Step > 1;

    public void Advance() => Step = Math.Min(Step + 1, LastStep);
}
