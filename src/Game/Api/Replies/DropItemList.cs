/*
 * Turns a reply about a stage's drops into typed records, mapping each row of its list through
 * ReadItem and taking the coin range from the reply's top level.
 */
using Vivevu.Rules;
using Vivevu.Rules.Wire;

namespace Vivevu.Api;

/// <summary>What a stage can drop: its items, and the least and the most 両.</summary>
public sealed record DropItemList(IReadOnlyList<DropItemList.Data> datas, int minCoin, int maxCoin)
{
    public static DropItemList Read(Dictionary<string, object?> reply)
        => new([.. reply.Records(ReplyKey.List).Select(ReadItem)], reply.Int(StageKey.MinCoins), reply.Int(StageKey.MaxCoins));

    /// <summary>
    /// A name that is missing or no text becomes null.
    /// </summary>
    private static Data ReadItem(Dictionary<string, object?> row)
        => new(row.GetValueOrDefault(ItemKey.Name) as string,
            (PresentType)row.Int(ItemKey.Type), row.Int(ItemKey.Id), row.Int(ItemKey.Count));

    public readonly record struct Data(string? recipeId, PresentType item_type, int item_id, int item_num);
}
