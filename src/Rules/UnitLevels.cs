namespace Vivevu.Rules;

/// <summary>How experience becomes levels, for units and for their skills.</summary>
public static class UnitLevels
{
    private static readonly int[] firstCaps = [5, 5, 10, 20, 20];

    /// <summary>The highest level of a new unit, by its rarity from 1 to 5.</summary>
    public static int FirstCap(int rarity) => firstCaps[rarity - 1];

    public static int FirstSkillCap(int rarity) => 10 * rarity;

    /// <summary>The level for an experience, where each entry of a curve is the sum at which a level ends.</summary>
    public static int LevelAt(IReadOnlyList<long> curve, long exp, int cap)
    {
        var level = 1;

        while (level < cap && level < curve.Count && exp >= curve[level - 1])
            level++;

        return level;
    }

    /// <summary>The most experience that counts: what begins the level of the cap. The rest is lost.</summary>
    public static long MostExp(IReadOnlyList<long> curve, int cap) => cap <= 1 ? 0 : curve[Math.Min(cap, curve.Count) - 2];
}
