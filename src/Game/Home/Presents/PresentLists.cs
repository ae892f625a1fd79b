using Vivevu.App;

namespace Vivevu.Home.Presents;

/// <summary>The presents of a reply, sorted into the three tabs as they are at one moment.</summary>
public sealed class PresentLists
{
    public const int MostAtOnce = 20;

    private const long SoonOver = 2 * UnixDatetime.DayToSec;
    private const int LongestHistory = 100;

    private readonly List<ReuseScrollPresentBoxData>[] shown;
    private readonly int[] all;

    public PresentLists(IEnumerable<ReuseScrollPresentBoxData> rows, long now, PresentFilter filter)
    {
        var there = rows.Where(row => !row.HasExpired(now)).ToLookup(row => row.listType);
        var history = there[TabId.ListHistory]
            .OrderByDescending(row => row.get_date)
            .ThenByDescending(row => row.present_id)
            .Take(LongestHistory)
            .ToList();

        isLimitAlart = there[TabId.ListLimited].Any(row => row.limit_date - now <= SoonOver);
        shown = [filter.FilterAndSort(there[TabId.ListEternal]), filter.FilterAndSort(there[TabId.ListLimited]), history];
        all = [there[TabId.ListEternal].Count(), there[TabId.ListLimited].Count(), history.Count];
    }

    /// <summary>A present runs out within two days.</summary>
    public bool isLimitAlart { get; }

    public List<ReuseScrollPresentBoxData> this[TabId tab] => shown[(int)tab];

    /// <summary>How many there are, or how many of them the filter lets through.</summary>
    public int GetItemCount(TabId tab, bool isShown) => isShown ? shown[(int)tab].Count : all[(int)tab];

    /// <summary>What the player receives at once: the newest that have room, whatever the filter hides.</summary>
    public static List<int> GetPresentIds(IEnumerable<ReuseScrollPresentBoxData> rows, TabId tab, long now)
    {
        var there = Waiting(rows, tab, now).ToList();

        if (there.Count > MostAtOnce)
            there = [.. there.OrderByDescending(row => row.push_date)];

        return [.. there.Where(row => !row.is_num_max).Take(MostAtOnce).Select(row => row.present_id)];
    }

    /// <summary>What stays in the box then, because the player has no room for it.</summary>
    public static IEnumerable<ReuseScrollPresentBoxData> WithoutRoom(IEnumerable<ReuseScrollPresentBoxData> rows, TabId tab, long now)
        => Waiting(rows, tab, now).Where(row => row.is_num_max);

    /// <summary>The contents of some presents, with equal things added up.</summary>
    public static List<ReuseScrollPresentBoxData.Item> Merge(IEnumerable<ReuseScrollPresentBoxData> received) =>
    [
        .. received.SelectMany(row => row.item)
            .GroupBy(item => (item.present_type, item.table_id))
            .Select(same => same.First() with { num = same.Sum(item => item.num) }),
    ];

    private static IEnumerable<ReuseScrollPresentBoxData> Waiting(IEnumerable<ReuseScrollPresentBoxData> rows, TabId tab, long now)
        => rows.Where(row => row.listType == tab && !row.HasExpired(now));
}
