/*
 * Answers what levels cost and which level an amount of experience reaches, from the curves that
 * the unit table has for each rarity. The curves hold running totals, so the need of a single
 * level is the difference of two neighbours. Units and skills go through the same two helpers and
 * differ only in the curve type.
 */
using Vivevu.Rules;
using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>What levels of units and skills need and cost, by rarity.</summary>
public sealed class UnitLevelData
{
    public const int RARE_COUNT = 5;
    public const int DEF_SKILL_LEVEL_MAX = 100;

    /// <summary>
    /// The leading 0 fills index 0, so that a rarity from 1 to 5 is the index itself.
    /// </summary>
    public static readonly IReadOnlyList<int> LEVEL_MAX = [0, .. Enumerable.Range(1, RARE_COUNT).Select(UnitLevels.FirstCap)];
    public static readonly IReadOnlyList<int> SKILL_LEVEL_MAX = [0, .. Enumerable.Range(1, RARE_COUNT).Select(UnitLevels.FirstSkillCap)];

    /// <summary>The experience at which a level ends.</summary>
    public long getTotalExpData(int rare, int level) => Read(rare, UnitTable.Exp.Type.LevelExp, level);

    public long getTotalSkillExpData(int rare, int level) => Read(rare, UnitTable.Exp.Type.SkillLevelExp, level);

    public int getExptoLevel(int rare, long exp, int startLevel) => ToLevel(rare, UnitTable.Exp.Type.LevelExp, exp, startLevel);

    public int getSkillExptoLevel(int rare, long exp, int startLevel) => ToLevel(rare, UnitTable.Exp.Type.SkillLevelExp, exp, startLevel);

    public long getPayData(int rare, int level) => Read(rare, UnitTable.Exp.Type.LevelPay, level);

    public long getSkillPayData(int rare, int level) => Read(rare, UnitTable.Exp.Type.SkillLevelPay, level);

    /// <summary>
    /// The result is 0 or negative once exp has reached the level's end.
    /// </summary>
    public long getToNextLevelExp(int rare, int level, long exp) => getTotalExpData(rare, level) - exp;

    /// <summary>
    /// With totals of 100 at level 1 and 250 at level 2, level 2 needs 150.
    /// </summary>
    public long getLevelupNeedExp(int rare, int level) => getTotalExpData(rare, level) - getTotalExpData(rare, level - 1);

    public long getSkillLevelupNeedExp(int rare, int level) => getTotalSkillExpData(rare, level) - getTotalSkillExpData(rare, level - 1);

    // A rarity without curves stays at its first level and costs nothing.
    private static long Read(int rare, UnitTable.Exp.Type type, int level)
        => LoadedTables.Unit.dataExp.GetValueOrDefault(rare)?[type, level] ?? 0;

    /// <summary>
    /// Climbs from startLevel and never goes below it. With levels ending at 100, 250 and 450, 250
    /// experience from level 1 gives level 3, since reaching an end exactly counts as passing it.
    /// The climb stops at the curve's last level.
    /// </summary>
    private static int ToLevel(int rare, UnitTable.Exp.Type type, long exp, int startLevel)
    {
        var most = LoadedTables.Unit.dataExp.GetValueOrDefault(rare)?.GetMaxLevel(type) ?? 1;
        var level = startLevel;

        while (level < most && exp >= Read(rare, type, level))
            level++;

        return level;
    }
}
