namespace Vivevu.Rules.Puzzle;

/// <summary>What the figure beside the launcher does.</summary>
public enum FigureMove
{
    Neutral,
    Wait,
    Walk,
    Standup,
    Shot,
    SkillBegin,
    Skill,
    Clear,
    Gameover,
}
