namespace Vivevu.Rules.Puzzle;

/// <summary>All that one play is made of: the stage, who plays it, and what it is played for.</summary>
public sealed record PazzleOrder(PazzleStageData Stage)
{
    public PazzleUnit Unit { get; init; } = new(1, 1);

    /// <summary>The units behind the four colours of the board.</summary>
    public IReadOnlyList<PazzleUnit?> BoardUnits { get; init; } = [null, null, null, null];

    /// <summary>The player's rank, which raises the final score.</summary>
    public int Rank { get; init; } = 1;

    public EventType EventType { get; init; }

    public float EventLevel { get; init; } = 1;

    public int ClearLoopRest { get; init; }

    /// <summary>What wins the play. A generated board must be emptied, whatever its stage says.</summary>
    public ClearType Clear => Stage switch
    {
        _ when EventType == EventType.ClearLoop => ClearType.AllClear,
        { helpCount: > 0 } => ClearType.Rescue,
        { scoreClear: > 0 } => ClearType.Score,
        _ => ClearType.AllClear,
    };

    public OverType Over
        => Stage.isRest || EventType == EventType.ClearLoop ? OverType.BubbleRest : Stage.isTime ? OverType.TimeLimit : OverType.Trap;

    /// <summary>The shots of this play, where they are counted.</summary>
    public int Shots => EventType switch
    {
        EventType.DropExchange => (int)MathF.Round(Stage.rest * EventLevel, MidpointRounding.ToEven),
        EventType.ClearLoop => ClearLoopRest,
        _ => Stage.rest,
    };

    /// <summary>Its time, where that is limited.</summary>
    public float Seconds => EventType == EventType.DropExchange ? Stage.time * EventLevel : Stage.time;

    /// <summary>Colours (0 to 3) of the first bubbles, for a guided play; the others are drawn.</summary>
    public IReadOnlyList<int> FirstBubbles { get; init; } = [];

    /// <summary>The generated board of a clear-loop stage: kind + 1 for each cell, 0 for none.</summary>
    public IReadOnlyList<int[]>? Grid { get; init; }
}
