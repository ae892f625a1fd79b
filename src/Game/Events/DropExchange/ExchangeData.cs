using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Events;

/// <summary>An offer of the drop exchange.</summary>
/// <param name="Reward">What one exchange gives.</param>
/// <param name="RestNum">How often it can still be taken.</param>
/// <param name="Prices">What one exchange takes of each event item that it needs.</param>
public sealed record ExchangeData(int ExchangeId, RewardItem Reward, int RestNum, IReadOnlyList<(Currency Item, int Amount)> Prices)
{
    /// <summary>The offers of an event that can still be taken, in the order of their ids.</summary>
    public static ExchangeData[] Read(List<object?> rows, EventTable.EventData data) => [.. rows.OfType<Dictionary<string, object?>>()
        .Where(row => row.Int(EventKey.Event) == data.id)
        .Select(row => Read(row, data.event_item_ids))
        .Where(offer => offer.RestNum > 0)
        .OrderBy(offer => offer.ExchangeId)];

    /// <summary>How often the player can take it with the items that they have.</summary>
    public int GetExchangeMax() => (int)Prices.Select(price => price.Item.Owned / price.Amount).Append(RestNum).Min();

    private static ExchangeData Read(Dictionary<string, object?> row, int[] items)
    {
        var type = (PresentType)row.Int(ItemKey.Type);

        return new(
            row.Int(EventKey.Id),
            new RewardItem(type, row.Int(ItemKey.Id), EventRules.ExchangedCount(type)),
            row.Int(EventKey.Limit) - row.Int(EventKey.Exchanged),
            [.. items.Select((item, slot) => (Item: item, Amount: row.Int(EventKey.Amount + (slot + 1))))
                .Where(price => price is { Item: > 0, Amount: > 0 })
                .Select(price => (Currency.Item(ItemResources.Type.Event, price.Item), price.Amount))]);
    }
}
