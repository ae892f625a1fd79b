using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;

namespace Vivevu.Home.Presents;

/// <summary>How the player wants to see the presents, as it is stored. What was never chosen hides nothing.</summary>
/// <param name="isNewestFirst">The order by the day of arrival.</param>
/// <param name="filter_rare">For each rarity from 1 on, whether its units show.</param>
/// <param name="filter_item">The same for puzzle items, mixing materials, things for training, and everything else.</param>
/// <param name="filter_money">The same for フェンディア and 両.</param>
public sealed record PresentFilter(
    bool isNewestFirst, IReadOnlyList<bool> filter_rare, IReadOnlyList<bool> filter_item, IReadOnlyList<bool> filter_money)
{
    private const string OrderKey = "sort_order_id";

    public static PresentFilter Nothing { get; } = new(true, [], [], []);

    /// <summary>The player's choice, kept on the device.</summary>
    public static PresentFilter Stored
    {
        get => Read(SystemFileSort.instance.Load(SystemFileSort.File.PresentBox));
        set => SystemFileSort.instance.Save(SystemFileSort.File.PresentBox, value.Write());
    }

    public static PresentFilter Read(IReadOnlyDictionary<string, object?>? stored)
    {
        return stored is null
            ? Nothing
            : new PresentFilter(
                stored.GetValueOrDefault(OrderKey) is null or 0,
                Flags(nameof(filter_rare)), Flags(nameof(filter_item)), Flags(nameof(filter_money)));

        bool[] Flags(string key) => [.. (stored.GetValueOrDefault(key) as List<object?> ?? []).Select(flag => flag is not false)];
    }

    public Dictionary<string, object?> Write() => new()
    {
        [OrderKey] = isNewestFirst ? 0 : 1,
        [nameof(filter_rare)] = filter_rare,
        [nameof(filter_item)] = filter_item,
        [nameof(filter_money)] = filter_money,
    };

    /// <summary>The presents that show, in their order. One thing of an unwanted kind hides its whole present.</summary>
    public List<ReuseScrollPresentBoxData> FilterAndSort(IEnumerable<ReuseScrollPresentBoxData> rows)
    {
        var shown = rows.Where(row => !row.item.Any(IsHidden));

        return
        [
            .. (isNewestFirst ? shown.OrderByDescending(row => row.push_date) : shown.OrderBy(row => row.push_date))
                .ThenByDescending(row => row.present_id),
        ];
    }

    private static bool IsOff(IReadOnlyList<bool> flags, int option) => option >= 0 && option < flags.Count && !flags[option];

    private bool IsHidden(ReuseScrollPresentBoxData.Item item)
    {
        var kind = item.present_type switch
        {
            PresentType.ItemPazzle => 0,
            PresentType.ItemMaterial => 1,
            PresentType.ItemUnit => 2,
            _ => 3,
        };

        return IsOff(filter_item, kind) || item.present_type switch
        {
            PresentType.Unit => IsOff(filter_rare, (LoadedTables.Unit.dataMaster.GetValueOrDefault(item.table_id)?.rare ?? 0) - 1),
            PresentType.CurrencyPrime => IsOff(filter_money, 0),
            PresentType.CurrencyGame => IsOff(filter_money, 1),
            _ => false,
        };
    }
}
