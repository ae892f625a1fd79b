/*
 * Lists the stories of one chapter as rows 156 high with gaps of 12; InitScroll swaps in another
 * chapter's stories whole, and each row reports its tap through the callback given here.
 */
using Vivevu.Engine;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>The list of one chapter's stories.</summary>
public sealed class ReuseScrollLibraryStory : BaseController<ReuseScrollLibraryStoryData>
{
    public ReuseScrollLibraryStory(Action<ReuseScrollLibraryStoryItem> selected)
        : base(() => new ReuseScrollLibraryStoryItem(selected))
    {
        defaultCellSize = 156;
        spacing = 12;
        contentPadding = new Margins(20, 20, 12, 40);
    }

    public void InitScroll(ReuseScrollLibraryCapterData chapter) => CellData = chapter.Stories();
}
