namespace Vivevu.Server.Player;

/// <summary>Which tutorials the player has seen: the steps of the main tutorial, and one bit for each of the others.</summary>
public sealed class Tutorials
{
    public const int LastStep = 4;
    public const int Words = 4;

    private const int NameStep = 0;
    private const int StageStep = 1;
    private const int DrawStep = 2;

    public int Step { get; set; }

    /// <summary>The game reports the guided draw before it asks for it: the one has come, the other not yet.</summary>
    public bool IsDrawDue { get; set; }

    public int Menu { get; set; }

    public int[] Items { get; set; } = new int[Words];

    public int[] Gimmicks { get; set; } = new int[Words];

    /// <summary>The guided stage comes next.</summary>
    public bool IsAtStage => Step == StageStep;

    public void Advance() => (IsDrawDue, Step) = (Step == DrawStep, Math.Min(Step + 1, LastStep));

    /// <summary>A step and its report are two calls. Where the game has ended between them, what was really done counts.</summary>
    public void Resume(bool hasName, bool hasCleared)
    {
        if (IsDrawDue)
            (Step, IsDrawDue) = (DrawStep, false);
        else if ((Step == NameStep && hasName) || (IsAtStage && hasCleared))
            Advance();
    }
}
