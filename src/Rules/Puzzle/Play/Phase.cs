namespace Vivevu.Rules.Puzzle;

/// <summary>The steps of one play. From Reload to Pazzle they go round with every shot.</summary>
public enum Phase
{
    Load,
    Start,

    /// <summary>Never held: leads to Reload.</summary>
    LoopTo,

    Reload,

    /// <summary>The player aims.</summary>
    Player,

    /// <summary>The shot flies.</summary>
    Shooting,

    /// <summary>The board answers.</summary>
    Pazzle,

    /// <summary>Never held: leads to Reload.</summary>
    LoopPoint,

    Continue,
    GameOver,
    GameClear,
    _Max,
}
