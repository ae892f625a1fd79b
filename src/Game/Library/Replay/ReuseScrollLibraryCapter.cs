/*
 * Lists main chapters or events in rising order of id. The menu calls one of the two Init methods,
 * which replaces CellData; GetCellSize then reads a row's mode for its height.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>The list of main chapters, or of events.</summary>
public sealed class ReuseScrollLibraryCapter : BaseController<ReuseScrollLibraryCapterData>
{
    private List<ReuseScrollLibraryCapterData>? listQuest;

    public ReuseScrollLibraryCapter(Action<ReuseScrollLibraryCapterItem> selected)
        : base(() => new ReuseScrollLibraryCapterItem(selected))
    {
        spacing = 18;
        contentPadding = new Margins(20, 20, 28, 40);
    }

    public void InitScrollQuest()
    {
        var chapters = StageTableManager.instance!.GetStageChapter().Keys.Order();
        // The rows are built at the first call and reused later. Their Stories() still reads the
        // locks afresh.
        CellData = listQuest ??= [.. chapters.Select(ReuseScrollLibraryCapterData.OfChapter)];
    }

    public void InitScrollEvent(IEnumerable<ReuseScrollLibraryCapterData> events) => CellData = [.. events.OrderBy(row => row.chapter_id)];

    protected override float GetCellSize(int index) => ReuseScrollLibraryCapterItem.HeightOf(CellData[index].mode);
}
