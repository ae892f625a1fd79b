/*
 * Holds one list of paired rows for each album tab and shows one of them at a time.
 * CreateScrollData has to run before InitScroll, which merely swaps the list on show; until then
 * the lists are empty.
 */
using Vivevu.Engine;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Library;

/// <summary>The album's list, which keeps the rows of all three tabs.</summary>
public sealed class ReuseScrollLibraryAlbum : BaseController<ReuseScrollLibraryAlbumData>
{
    private List<ReuseScrollLibraryAlbumData> list_quest = [];
    private List<ReuseScrollLibraryAlbumData> list_chara = [];
    private List<ReuseScrollLibraryAlbumData> list_event = [];

    public ReuseScrollLibraryAlbum(Action<ReuseScrollLibraryAlbumDataOnce> selected)
        : base(() => new ReuseScrollLibraryAlbumItem(selected))
    {
        defaultCellSize = 480;
        spacing = 16;
        contentPadding = new Margins(0, 0, 10, 40);
    }

    /// <summary>
    /// Five stills make three rows, the last without a right one, and count as 2 + 2 + 1 = 5.
    /// </summary>
    public int StillCount => CellData.Sum(row => row.dataR is null ? 1 : 2);

    public void CreateScrollData(IEnumerable<ReuseScrollLibraryCapterData> events)
    {
        list_quest = ReuseScrollLibraryAlbumData.Pair(AlbumStills.OfMain());
        list_chara = ReuseScrollLibraryAlbumData.Pair(AlbumStills.OfTales());
        list_event = ReuseScrollLibraryAlbumData.Pair(AlbumStills.OfEvents(events));
    }

    /// <summary>
    /// A value outside the three tabs keeps the rows that are on show.
    /// </summary>
    public void InitScroll(LibraryMenuAlbum.Tab tab) => CellData = tab switch
    {
        LibraryMenuAlbum.Tab.Main => list_quest,
        LibraryMenuAlbum.Tab.Chara => list_chara,
        LibraryMenuAlbum.Tab.Event => list_event,
        _ => CellData,
    };
}
