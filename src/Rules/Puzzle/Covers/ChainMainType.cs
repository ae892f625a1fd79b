namespace Vivevu.Rules.Puzzle;

/// <summary>Which way a chain runs, and whether a keyhole hangs in this cell. "Left down" comes from the upper right.</summary>
public enum ChainMainType
{
    Null,
    ChainHorizontal, ChainLeftDown, ChainRightDown,
    ChainLockHorizontal, ChainLockLeftDown, ChainLockRightDown,
}
