namespace Vivevu.Rules.Puzzle;

/// <summary>What a stage is played for, by the numbers that game and server use.</summary>
public enum EventType
{
    None,
    MiniMap,
    DropExchange,
    ClearLoop,
    Ranking,

    /// <summary>A server may list it, but it has no screen and no stages.</summary>
    LOOP,
}
