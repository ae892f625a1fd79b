namespace Vivevu.Rules.Puzzle;

/// <summary>How a breaking piece looks.</summary>
public enum BreakEffect
{
    Burst,
    Bomb,
    Skill,
    Silent,

    /// <summary>The piece's own motion shows it.</summary>
    Own,
}
