using Vivevu.Rules.Features;

namespace Vivevu.Rules.Tables;

/// <summary>The main stages: chapters, where their stages stand on the map, and the gates between them.</summary>
public sealed class StageTable
{
    public IReadOnlyList<ChapterData> listChapter { get; init; } = [];
    public IReadOnlyList<StagePosition> listStage { get; init; } = [];

    /// <summary>The gates as they are written: each with the stars that it asks for beyond the earlier chapters.</summary>
    public IReadOnlyList<BarrierData> listBarrier { get; init; } = [];

    public IReadOnlyDictionary<int, ChapterData> dataChapter => field ??= TableRows.By(listChapter, chapter => chapter.id_chapter);
    public IReadOnlyDictionary<int, StagePosition> dataStage => field ??= TableRows.By(listStage, stage => stage.id_data);

    /// <summary>The gates with all stars that a player must have earned: their own and those of every earlier chapter.</summary>
    public IReadOnlyDictionary<int, BarrierData> dataBarrier => field ??= TableRows.By(listBarrier.Select(Sum), gate => gate.id_data);

    /// <summary>Which story of which chapter is told after a stage's first clear.</summary>
    public bool FindStory(int stageId, out int scenarioId, out int storyId)
    {
        foreach (var chapter in dataChapter.Values)
        {
            storyId = Array.IndexOf(chapter.storys, stageId) + 1;
            scenarioId = chapter.id_chapter;

            if (storyId > 0)
                return true;
        }

        scenarioId = storyId = 0;
        return false;
    }

    public IReadOnlyList<BarrierData> GetBarrierList(int chapterId) => [.. dataBarrier.Values.Where(gate => gate.id_chapter == chapterId)];

    /// <summary>The gate that stands right before a stage, if any.</summary>
    public BarrierData? GateBefore(int stage) => dataBarrier.Values.FirstOrDefault(gate => gate.FirstBehind == stage);

    private BarrierData Sum(BarrierData gate)
        => gate with
        {
            soul_num = gate.soul_num + listBarrier.Where(other => other.id_chapter < gate.id_chapter).Sum(other => other.soul_num),
        };

    public sealed record ChapterData(
        int id_chapter, string chapter_name, string bundle_name_chapter, string bundle_name_map, string bundle_name_library,
        int story1, int story2, int story3, string prologue)
    {
        public int[] storys => [story1, story2, story3];
    }

    /// <summary>A place is the upper left corner of the stage's button, y downwards.</summary>
    public sealed record StagePosition(int id_data, int id_chapter, int id_stage, int position_x, int position_y);

    /// <param name="end_id_stage">The last stage before the gate, counted within the chapter.</param>
    public sealed record BarrierData(int id_data, int id_chapter, int end_id_stage, int soul_num, int position_x, int position_y)
    {
        /// <summary>The first stage behind the gate, counted over all chapters.</summary>
        public int FirstBehind => StageRules.StagesBefore(id_chapter) + end_id_stage + 1;
    }
}
