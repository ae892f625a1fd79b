using Vivevu.Player;

namespace Vivevu.Api;

/// <summary>What a cleared stage gave.</summary>
public sealed record PazzleResult(bool IsSuccess, bool IsRankUp, int Coins, IReadOnlyList<DropItem> Drops)
{
    public static readonly PazzleResult None = new(false, false, 0, []);
}

/// <summary>So many of one item that fell out of the bubbles.</summary>
public sealed record DropItem(int itemId, ItemResources.Type itemType, int itemNum)
{
    /// <summary>One entry for each item, in the order in which they first came.</summary>
    public static IReadOnlyList<DropItem> Join(IEnumerable<DropItem> drops)
        => [.. drops.GroupBy(drop => (drop.itemId, drop.itemType))
            .Select(same => same.First() with { itemNum = same.Sum(drop => drop.itemNum) })];
}
