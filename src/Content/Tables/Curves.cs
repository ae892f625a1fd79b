using Vivevu.Rules.Tables;

namespace Vivevu.Content.Tables;

/// <summary>How experience and prices grow, for players and for units.</summary>
public static class Curves
{
    private const int Ranks = 50, Levels = 60, SkillLevels = 100;

    // A new rank refills stamina. These widths end the first evening in the second chapter; the later ones take about two days each.
    private static readonly int[] firstRanks = [20, 65, 150, 400, 600];

    public static UserRankTable PlayerRanks()
    {
        var ends = Sums(Ranks - 1, n => n <= firstRanks.Length ? firstRanks[n - 1] : 450 + (50 * n));

        // Two equal ends tell the header that the last rank is reached.
        return new UserRankTable
        {
            raw = new UserRankTable.Data([.. ends, ends[^1]], [.. Enumerable.Range(1, Ranks).Select(n => 10 + (n / 2))]),
        };
    }

    public static UnitTable.Exp UnitLevels(int rare) => new(
        rare,
        lv_exp_total: Sums(Levels, n => 50 + (25 * rare * (n - 1))),
        slv_exp_total: Sums(SkillLevels, n => 50 + (5 * (n - 1))),
        lv_pay: [.. Enumerable.Range(1, Levels).Select(n => Pay(n, rare))],
        slv_pay: [.. Enumerable.Range(1, Levels).Select(n => 2 * Pay(n, rare))]);

    private static long Pay(int level, int rare) => (10 * rare) + (5 * (level + 1));

    private static long[] Sums(int count, Func<int, long> width)
    {
        long sum = 0;
        return [.. Enumerable.Range(1, count).Select(n => sum += width(n))];
    }
}
