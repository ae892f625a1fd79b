/*
 * Holds the rows of map events as flat lists and groups them by event on demand. Each grouping is
 * built at its first reading and then kept.
 */
namespace Vivevu.Rules.Tables;

/// <summary>The small maps of map events: their stages, and what each lap round the map gives.</summary>
public sealed class EventStageTable
{
    public IReadOnlyList<ChapterData> listChapter { get; init; } = [];
    public IReadOnlyList<StagePosition> listStage { get; init; } = [];
    public IReadOnlyList<ClearReward> listReward { get; init; } = [];

    public IReadOnlyDictionary<int, ChapterData> dataChapter => field ??= TableRows.By(listChapter, chapter => chapter.id_event);
    /// <summary>
    /// Sorted before grouping, because a lookup keeps that order within each event. An event
    /// without stages gives an empty sequence, not an error.
    /// </summary>
    public ILookup<int, StagePosition> dataStage
        => field ??= listStage.OrderBy(stage => stage.id_stage_data).ToLookup(stage => stage.id_event);
    public ILookup<int, ClearReward> dataReward
        => field ??= listReward.OrderBy(reward => reward.clear_count).ToLookup(reward => reward.id_event);

    /// <summary>Stories are told after so many laps.</summary>
    public sealed record ChapterData(int id_event, string file_name, int story1, int story2, int story3)
    {
        /// <summary>
        /// Makes a new array at each reading, so changing it leaves the record as it was.
        /// </summary>
        public int[] storys => [story1, story2, story3];
    }

    public sealed record StagePosition(int id_event, int id_stage_data, int position_x, int position_y);

    public sealed record ClearReward(int id_event, int clear_count, int item_id, int category, int num);
}
