using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>The map, the stories and the lap rewards of the running map event.</summary>
public sealed class EventStageTableManager : TableManager<EventStageTableManager, EventStageTable>
{
    protected override string assetName => "table_event_stage";

    private static int EventId => EventResources.instance?.GetEventId(EventType.MiniMap) ?? 0;

    public EventStageTable.ChapterData? GetStageChapter() => Table.dataChapter.GetValueOrDefault(EventId);

    public EventStageTable.StagePosition[] GetStagePosition() => [.. Table.dataStage[EventId]];

    /// <summary>The rewards in the order of their laps.</summary>
    public EventStageTable.ClearReward[] GetClearReward() => [.. Table.dataReward[EventId]];

    /// <summary>Whether a story is told when so many laps are complete.</summary>
    public bool FindStory(int laps, out int scenarioId, out int storyId)
    {
        storyId = Array.IndexOf(GetStageChapter()?.storys ?? [], laps) + 1;
        scenarioId = storyId > 0 ? EventId : 0;
        return storyId > 0;
    }
}
