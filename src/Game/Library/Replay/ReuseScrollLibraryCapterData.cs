/*
 * Describes a group of stories and turns it into rows on demand. The three factories fill only
 * what their mode needs, and Stories() picks the matching reader by that mode. The lists and the
 * library's top page call it anew, so locks follow the player's current data for main stories and
 * tales, while an event keeps the flags it was made with.
 */
using Vivevu.Assets.Tables;
using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.Library;

/// <summary>A group of stories: those of a chapter, of an event, or of one unit.</summary>
public sealed record ReuseScrollLibraryCapterData(StoryType mode, int chapter_id, bool is_dimmer) : ILibraryMenuListItemData
{
    /// <summary>
    /// Main stories are numbered from 1 up to this.
    /// </summary>
    private const int StoriesAChapter = 3;

    /// <summary>The owned unit whose tales these are; 0 for other stories.</summary>
    public long unit_unique_id { get; init; }

    public string? event_banner { get; init; }

    public string? event_name { get; init; }

    /// <summary>An event's stories, in their order.</summary>
    public IReadOnlyList<int> story_table_ids { get; init; } = [];

    /// <summary>Which of an event's stories the player has met.</summary>
    public IReadOnlyList<bool> story_readeds { get; init; } = [];

    /// <summary>
    /// Looked up at each access. It is null when no owned unit has the id, and Stories() is then
    /// empty.
    /// </summary>
    public UnitBubbleData? Unit => UnitResources.getUserUnitData().GetValueOrDefault(unit_unique_id);

    /// <summary>
    /// The chapter is dim until its first story has been read.
    /// </summary>
    public static ReuseScrollLibraryCapterData OfChapter(int id) => new(StoryType.Main, id, !UserData.IsReadedStory(id, 1));

    /// <summary>
    /// Dim while no story has been met, which includes an empty list. The two lists pair up by
    /// position. Event 12 gets the banner "0012".
    /// </summary>
    public static ReuseScrollLibraryCapterData OfEvent(int id, string name, IReadOnlyList<int> stories, IReadOnlyList<bool> met)
        => new(StoryType.Event, id, !met.Contains(true))
        {
            event_banner = $"{id:D4}",
            event_name = name,
            story_table_ids = stories,
            story_readeds = met,
        };

    public static ReuseScrollLibraryCapterData OfUnit(long uniqueId)
        => new(StoryType.Chara, 0, is_dimmer: true) { unit_unique_id = uniqueId };

    /// <summary>The group's stories as they are locked now. One that the story table lacks is left out.</summary>
    public List<ReuseScrollLibraryStoryData> Stories() => mode switch
    {
        StoryType.Main => [.. MainStories()],
        StoryType.Event => [.. EventStories()],
        StoryType.Chara when Unit is { } unit => [.. Tales(unit)],
        _ => [],
    };

    /// <summary>
    /// Position 0 of the unit's flags belongs to story 1. The first number missing from the table
    /// ends the list: with three flags and only stories 1 and 2 in the table, two rows come out.
    /// </summary>
    private static IEnumerable<ReuseScrollLibraryStoryData> Tales(UnitBubbleData unit)
    {
        var name = LoadedTables.Unit.dataMaster[unit.getUnitID()].name;

        foreach (var (at, isWon) in unit.ResetReadedStorys().Index())
        {
            if (StoryTableManager.GetStory(StoryType.Chara, unit.getUnitID(), at + 1) is not { } story)
                yield break;

            yield return new(story, name, !isWon);
        }
    }

    private IEnumerable<ReuseScrollLibraryStoryData> MainStories()
    {
        var name = LoadedTables.Stage.dataChapter[chapter_id].chapter_name;

        // A missing number is passed over, and the ones after it still appear, unlike with tales.
        for (var number = 1; number <= StoriesAChapter; number++)
        {
            if (StoryTableManager.GetStory(StoryType.Main, chapter_id, number) is { } story)
                yield return new(story, name, !UserData.IsReadedStory(chapter_id, number));
        }
    }

    private IEnumerable<ReuseScrollLibraryStoryData> EventStories()
    {
        // Pairing comes before the lookup, so a missing story takes its flag with it. Ids 7, 8, 9
        // with flags true, true, false and no story 8 give 7 unlocked and 9 locked.
        foreach (var (id, isMet) in story_table_ids.Zip(story_readeds))
        {
            if (StoryTableManager.GetStory(StoryType.Event, id) is { } story)
                yield return new(story, event_name ?? "", !isMet);
        }
    }
}
