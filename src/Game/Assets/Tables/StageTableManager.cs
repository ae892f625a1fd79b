/*
 * Gives access to the chapters, stage positions and barriers of the stage table. Some methods
 * return the table's own dictionaries, others pass the question on to the table, and all throw
 * while it isn't loaded.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class StageTableManager : TableManager<StageTableManager, StageTable>
{
    protected override string assetName => "table_stage";

    public IReadOnlyDictionary<int, StageTable.ChapterData> GetStageChapter() => Table.dataChapter;

    public IReadOnlyDictionary<int, StageTable.StagePosition> GetStagePosition() => Table.dataStage;

    public IReadOnlyDictionary<int, StageTable.BarrierData> GetBarrierData() => Table.dataBarrier;

    /// <summary>
    /// An unknown id doesn't throw here, unlike indexing the dictionary from GetStageChapter.
    /// </summary>
    public StageTable.ChapterData? GetChapter(int id) => Table.dataChapter.GetValueOrDefault(id);

    public IReadOnlyList<StageTable.BarrierData> GetBarrierList(int chapterId) => Table.GetBarrierList(chapterId);

    public bool FindStory(int stageId, out int scenarioId, out int storyId) => Table.FindStory(stageId, out scenarioId, out storyId);
}
