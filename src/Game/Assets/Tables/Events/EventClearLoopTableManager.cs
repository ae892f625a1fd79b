using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>The boards and the point rewards of the running clear loop, each in the order of their ids.</summary>
public sealed class EventClearLoopTableManager : TableManager<EventClearLoopTableManager, EventClearLoopTable>
{
    public EventClearLoopTable.StageParam[] StageDatas => [.. Table.listStage.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    public EventClearLoopTable.RewardParam[] RewardDatas
        => [.. Table.listReward.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    protected override string assetName => "table_event_clearloop";

    private static int EventId => EventResources.instance?.GetEventId(EventType.ClearLoop) ?? 0;
}
