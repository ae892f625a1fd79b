using Vivevu.Assets.Tables;
using Vivevu.Player;
using Vivevu.Rules.Tables;

namespace Vivevu.Library;

/// <summary>The stills of the stories that the player has won, in the album's order.</summary>
public static class AlbumStills
{
    private const int LeastRarityWithTales = 4;

    /// <summary>How many there are to win.</summary>
    public static int Total => new[] { StoryType.Main, StoryType.Event, StoryType.Chara }.Sum(TotalOf);

    public static int TotalOf(StoryType type)
        => StoryTableManager.GetStorys(type).Sum(story => story.event_still.Count(still => !string.IsNullOrEmpty(still)));

    /// <summary>The main story's, up to its first locked story.</summary>
    public static List<ReuseScrollLibraryAlbumDataOnce> OfMain() => Of(LoadedTables.Stage.dataChapter.Keys.Order()
        .SelectMany(chapter => ReuseScrollLibraryCapterData.OfChapter(chapter).Stories())
        .TakeWhile(story => !story.isDimmer));

    /// <summary>Those of each tale that any copy of its unit has won.</summary>
    public static List<ReuseScrollLibraryAlbumDataOnce> OfTales() => Of(UnitResources.getUserUnitData().Values
        .Where(unit => unit.getUnitRare() >= LeastRarityWithTales)
        .SelectMany(unit => ReuseScrollLibraryCapterData.OfUnit(unit.getUnitBubbleID()).Stories()));

    public static List<ReuseScrollLibraryAlbumDataOnce> OfEvents(IEnumerable<ReuseScrollLibraryCapterData> events)
        => Of(events.SelectMany(chapter => chapter.Stories()));

    private static List<ReuseScrollLibraryAlbumDataOnce> Of(IEnumerable<ReuseScrollLibraryStoryData> stories) =>
    [
        .. stories.Where(story => !story.isDimmer)
            .DistinctBy(story => (story.scenario_id, story.story_id))
            .OrderBy(story => (story.scenario_id, story.story_id))
            .SelectMany(story => story.Stills.Select(still => new ReuseScrollLibraryAlbumDataOnce(story, still))),
    ];
}
