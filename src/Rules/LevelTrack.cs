namespace Vivevu.Rules;

/// <summary>Where a unit, or its skill, stands on its curve.</summary>
/// <param name="Curve">Each entry is the sum of experience at which a level ends.</param>
/// <param name="Exp">All experience so far.</param>
/// <param name="Cap">The highest level.</param>
public readonly record struct LevelTrack(IReadOnlyList<long> Curve, long Exp, int Cap)
{
    public int Level => UnitLevels.LevelAt(Curve, Exp, Cap);

    public bool IsCapped => Level >= Cap;

    /// <summary>The experience that the present level takes from its start to its end.</summary>
    public long Width => EndOf(Level) - EndOf(Level - 1);

    /// <summary>The experience gained within the present level.</summary>
    public long Inside => Exp - EndOf(Level - 1);

    /// <summary>The experience that the next level still needs; none at the cap.</summary>
    public long Missing => IsCapped ? 0 : Math.Max(Width - Inside, 0);

    /// <summary>How full the level's bar is, from 0 to 1.</summary>
    public float Share => Missing == 0 ? 1 : (float)Inside / Width;

    /// <summary>The sum at which a level ends; past the curve its last entry holds.</summary>
    public long EndOf(int level) => level < 1 || Curve.Count == 0 ? 0 : Curve[Math.Min(level, Curve.Count) - 1];

    /// <summary>With more experience. What would reach beyond the start of the cap's level is lost.</summary>
    public LevelTrack With(long more) => this with { Exp = Math.Max(Exp, Math.Min(Exp + more, UnitLevels.MostExp(Curve, Cap))) };
}
