namespace Vivevu.Rules.Tables;

/// <summary>The player's ranks.</summary>
public sealed class UserRankTable
{
    public Data raw { get; init; } = new([], []);

    public Data Get() => raw;

    /// <summary>Ranks count from 1: the sum of experience at which each ends, and how much stamina it can hold.</summary>
    public sealed record Data(IReadOnlyList<long> rank_exp, IReadOnlyList<int> max_stamina)
    {
        public int GetMaxRank() => rank_exp.Count;

        /// <summary>The rank that an experience reaches, counted up from a known one.</summary>
        public int RankAt(long exp, int from = 1)
        {
            var rank = from;

            while (rank < GetMaxRank() && exp >= GetExp(rank))
                rank++;

            return rank;
        }

        public long GetExp(int rank) => rank_exp[rank - 1];

        public int GetStamina(int rank) => max_stamina[rank - 1];
    }
}
