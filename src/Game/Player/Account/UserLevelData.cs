using Vivevu.Rules.Tables;

namespace Vivevu.Player;

/// <summary>Turns rank experience into ranks, gauges and stamina. Ranks count from 1.</summary>
public sealed class UserLevelData
{
    private static UserRankTable.Data Table => LoadedTables.Rank.Get();

    private static int Highest => Table.GetMaxRank();

    /// <summary>The experience at which a rank ends; 0 before the first and after the last.</summary>
    public long getTotalExpData(int level) => level <= 0 || level >= Highest ? 0 : Table.GetExp(level);

    public int getExptoLevel(long exp, int startLevel) => Table.RankAt(exp, startLevel);

    public long getMaxExpData() => Highest == 0 ? 0 : Table.GetExp(Highest);

    public long getToNextLevelExp(int level, long exp) => level >= Highest ? 0 : Table.GetExp(Math.Max(1, level)) - exp;

    public long getLevelupNeedExp(int level)
    {
        if (Highest == 0)
            return 0;

        level = Math.Clamp(level, 1, Highest);
        return Table.GetExp(level) - (level == 1 ? 0 : Table.GetExp(level - 1));
    }

    public int GetStaminaData(int level) => Highest == 0 ? 0 : Table.GetStamina(Math.Clamp(level, 1, Highest));
}
