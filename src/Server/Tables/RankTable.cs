namespace Vivevu.Server.Tables;

/// <summary>Ranks begin at 1; each ends at a sum of experience and sets how much stamina a player can gather.</summary>
public sealed class RankTable(RankRow row)
{
    public int RankAt(int exp)
    {
        var rank = 1;

        while (rank < row.RankExp.Length && exp >= row.RankExp[rank - 1])
            rank++;

        return rank;
    }

    public int StaminaAt(int exp) => row.MaxStamina[RankAt(exp) - 1];

    /// <summary>What is missing to the next rank; 0 at the last one.</summary>
    public int ExpToNext(int exp) => Math.Max(0, row.RankExp[RankAt(exp) - 1] - exp);

    public int Highest => row.RankExp.Length;
}
