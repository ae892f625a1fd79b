using Vivevu.Api;
using Vivevu.Assets.Tables;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Library;

/// <summary>Finds the events that have stories, and which of those the player has met in any run of the event.</summary>
public static class EventChapters
{
    /// <param name="page">The server's data for the home page.</param>
    public static List<ReuseScrollLibraryCapterData> Read(Dictionary<string, object?>? page)
    {
        var bestLaps = (page?.RecordsOrNone(MyPageKey.EventStories) ?? []).ToDictionary(
            row => row.Int(EventKey.Event), row => row.Int(MyPageKey.BestLaps));

        return [.. StoryTableManager.GetStorys(StoryType.Event)
            .OrderBy(story => (story.scenario_id, story.storyId))
            .GroupBy(story => story.scenario_id)
            .Select(stories => ReuseScrollLibraryCapterData.OfEvent(
                stories.Key,
                EventResources.instance!.Running.FirstOrDefault(running => running.id == stories.Key)?.name ?? "イベント",
                [.. stories.Select(story => story.table_id)],
                [.. stories.Select(story => bestLaps.TryGetValue(stories.Key, out var laps) && laps >= LapsBefore(story))]))];
    }

    /// <summary>After how many laps round its event's map a story is told; 0 for the prologue.</summary>
    public static int LapsBefore(StoryTable.Param story)
    {
        var map = EventStageTableManager.instance?.file?.dataChapter.GetValueOrDefault(story.scenario_id);
        return map?.storys.ElementAtOrDefault(story.storyId - 1) ?? 0;
    }
}
