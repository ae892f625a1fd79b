namespace Vivevu.Rules.Tables;

/// <summary>The titles of all stories, and the pictures that the album collects from them.</summary>
public sealed class StoryTable
{
    public IReadOnlyList<Param> raw { get; init; } = [];

    public ILookup<StoryType, Param> datas => field ??= raw.ToLookup(story => (StoryType)story.type);

    public Param? GetStory(StoryType type, int tableId) => datas[type].FirstOrDefault(story => story.table_id == tableId);

    public Param? GetStory(StoryType type, int scenarioId, int storyId)
        => datas[type].FirstOrDefault(story => story.scenario_id == scenarioId && story.storyId == storyId);

    public List<Param> GetStorys(StoryType type) => [.. datas[type]];

    /// <param name="scenario_id">The chapter of a main story, the unit of a character's story.</param>
    public sealed record Param(int type, int table_id, int scenario_id, int story_id, string name, IReadOnlyList<string> event_still)
    {
        public int storyId => story_id;
    }
}
