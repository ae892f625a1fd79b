using Vivevu.Api;
using Vivevu.Rules.Wire;

namespace Vivevu.Home.Missions;

/// <summary>The missions of a reply by their tabs: first those that go on, then those whose rewards were taken.</summary>
public sealed class MissionLists(IReadOnlyDictionary<string, object?> reply)
{
    private readonly Dictionary<TabId, List<ReuseScrollMissionData>> lists =
        Enum.GetValues<TabId>().ToDictionary(tab => tab, tab => Sort(Read(reply, tab)));

    public static MissionLists None { get; } = new(new Dictionary<string, object?>());

    public List<ReuseScrollMissionData> this[TabId tab] => lists[tab];

    /// <summary>How many rewards of a tab wait to be taken.</summary>
    public int TabGetItemNum(TabId tab) => tab == TabId.All ? 0 : lists[tab].Count(mission => mission.CanBeClaimed);

    public bool IsTabGetItem(TabId tab) => TabGetItemNum(tab) > 0;

    /// <summary>The missions of a tab that the reply's own request has claimed.</summary>
    public static ReuseScrollMissionData[] GetRewardList(IReadOnlyDictionary<string, object?> reply, TabId tab)
        => [.. Read(reply, tab).Where(mission => mission.WasJustClaimed)];

    /// <summary>The missions of one tab, as they come. Anything but a list counts as none.</summary>
    public static IEnumerable<ReuseScrollMissionData> Read(IReadOnlyDictionary<string, object?> reply, TabId tab)
    {
        if (tab == TabId.All)
            return Enum.GetValues<TabId>().Where(other => other != TabId.All).SelectMany(other => Read(reply, other));

        var key = tab switch
        {
            TabId.Daily => HomeKey.Daily,
            TabId.Weekly => HomeKey.Weekly,
            TabId.Unique => HomeKey.Unique,
            _ => HomeKey.Timed,
        };

        return reply.RecordsOrNone(key).Select(row => new ReuseScrollMissionData(tab, row));
    }

    private static List<ReuseScrollMissionData> Sort(IEnumerable<ReuseScrollMissionData> missions) =>
    [
        .. missions.OrderBy(mission => mission.is_clear)
            .ThenBy(mission => mission.tabId)
            .ThenByDescending(mission => mission.is_event)
            .ThenBy(mission => mission.mission_id),
    ];
}
