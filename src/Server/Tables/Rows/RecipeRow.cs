using Vivevu.Rules;

namespace Vivevu.Server.Tables;

/// <summary>What the shop can mix, from up to four materials.</summary>
/// <param name="OpenedBy">What unlocks it: nothing, or the rank, stage or mission that <paramref name="OpenedAt"/> names.</param>
/// <param name="Seconds">The mixing time with each grade of peach.</param>
public sealed record RecipeRow(
    int Id, PresentType ItemType, int ItemId, int[] MaterialIds, int[] MaterialCounts, int OpenedBy, int OpenedAt, int[] Seconds)
{
    public IEnumerable<(int Id, int Count)> Materials => MaterialIds.Zip(MaterialCounts);

    public int SecondsWith(int peach) => Seconds[peach - 1];
}
