/*
 * Finds stories by kind and ids through static methods, so callers need no manager at hand. The
 * overloads that take a word turn it into a StoryType and then join the typed ones.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class StoryTableManager : TableManager<StoryTableManager, StoryTable>
{
    protected override string assetName => "table_story";

    /// <summary>
    /// Reads file rather than Table, which would throw while nothing is loaded. The queries below
    /// then give null or an empty list.
    /// </summary>
    private static StoryTable? Stories => instance?.file;

    /// <summary>The kind that other tables name by a word; whatever is no special kind is the main story.</summary>
    public static StoryType ConvertStoryType(string? word) => word?.ToLowerInvariant() switch
    {
        "event" => StoryType.Event,
        "chara" => StoryType.Chara,
        "tutorial" => StoryType.Tutorial,
        _ => StoryType.Main,
    };

    public static StoryTable.Param? GetStory(StoryType type, int tableId) => Stories?.GetStory(type, tableId);

    public static StoryTable.Param? GetStory(StoryType type, int scenarioId, int storyId) => Stories?.GetStory(type, scenarioId, storyId);

    /// <summary>
    /// Case doesn't matter, so "EVENT" finds event stories, but null or a misspelt word searches
    /// the main story without any error.
    /// </summary>
    public static StoryTable.Param? GetStory(string type, int tableId) => GetStory(ConvertStoryType(type), tableId);

    public static StoryTable.Param? GetStory(string type, int scenarioId, int storyId)
        => GetStory(ConvertStoryType(type), scenarioId, storyId);

    public static List<StoryTable.Param> GetStorys(StoryType type) => Stories?.GetStorys(type) ?? [];

    public static List<StoryTable.Param> GetStorys(string type) => GetStorys(ConvertStoryType(type));
}
