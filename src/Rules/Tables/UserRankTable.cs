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

        public long GetExp(int rank) => rank_exp[rank - 1];

        public int GetStamina(int rank) => max_stamina[rank - 1];
    }
}
