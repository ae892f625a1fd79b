using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.Library;

/// <summary>One story of a chapter, an event or a unit.</summary>
/// <param name="Story">Its row of the story table.</param>
/// <param name="chapter_name">The name of the chapter, the event or the unit.</param>
/// <param name="isDimmer">The player hasn't won it yet.</param>
public sealed record ReuseScrollLibraryStoryData(StoryTable.Param Story, string chapter_name, bool isDimmer)
{
    public StoryType Type => (StoryType)Story.type;

    public string story_name => Story.name;

    public int scenario_id => Story.scenario_id;

    public int story_id => Story.storyId;

    public IEnumerable<string> Stills => Story.event_still.Where(still => !string.IsNullOrEmpty(still));

    /// <summary>Tells the player how the story is won.</summary>
    public string Hint => Type switch
    {
        StoryType.Main => $"ステージ {LoadedTables.Stage.dataChapter[scenario_id].storys[story_id - 1]} を クリアすると よめます",
        StoryType.Event when EventChapters.LapsBefore(Story) is > 0 and var laps => $"イベントを {laps}周 すると よめます",
        StoryType.Event => "イベントに 行くと よめます",
        _ => "鍛錬の道で 手に入ります",
    };
}
