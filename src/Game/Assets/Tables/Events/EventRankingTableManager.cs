/*
 * Narrows the three lists of the ranking table to the event that runs now. Each property filters
 * and sorts anew on every read and returns a fresh array, so keep the result rather than reading
 * it in a loop. Reading throws while the table isn't loaded.
 */
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>The missions and rewards of the running ranking event, each in the order of their ids.</summary>
public sealed class EventRankingTableManager : TableManager<EventRankingTableManager, EventRankingTable>
{
    public EventRankingTable.MissionData[] MissionDatas
        => [.. Table.listMission.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    public EventRankingTable.PointRewardData[] PointRewardDatas
        => [.. Table.listPointReward.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    public EventRankingTable.RankingRewardData[] RankingRewardDatas
        => [.. Table.listRankingReward.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    protected override string assetName => "table_event_ranking";

    /// <summary>
    /// Without event resources the id is 0, and only rows with that event id would match.
    /// </summary>
    private static int EventId => EventResources.instance?.GetEventId(EventType.Ranking) ?? 0;
}
