using Vivevu.Rules.Tables;

namespace Vivevu.Server.Tables;

/// <summary>Turns a player's experience into rank and stamina cap.</summary>
public sealed class Ranks(UserRankTable.Data table)
{
    public int Highest => table.GetMaxRank();

    public int RankAt(long exp) => table.RankAt(exp);

    /// <summary>The stamina cap at this experience.</summary>
    public int StaminaAt(long exp) => table.GetStamina(RankAt(exp));

    /// <summary>What is missing to the next rank; 0 at the last one.</summary>
    public int ExpToNext(long exp) => (int)Math.Max(0, table.GetExp(RankAt(exp)) - exp);
}
