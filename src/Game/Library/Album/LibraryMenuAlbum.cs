/*
 * Lists the won stills under three tabs and opens the viewer for the chosen one. Loading builds
 * the rows from the scene's events, then selects the main tab; the tab handler puts the matching
 * rows, count and empty text on show. A chosen still goes to the viewer through the scene's
 * selectItem.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>The stills of the stories that the player has won, under three tabs.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_05_Album")]
public sealed class LibraryMenuAlbum : LibraryMenuBase
{
    /// <summary>
    /// The order must match the Tab enum, since the same tab number picks an entry here and is cast
    /// to Tab.
    /// </summary>
    private static readonly (string Name, StoryType Type, string Empty)[] tabs =
    [
        ("メイン", StoryType.Main, "ステージを すすめると\n物語の 絵が ふえていきます"),
        ("小噺", StoryType.Chara, "鍛錬の道で 小噺を 手に入れると\nその絵が ここに ならびます"),
        ("イベント", StoryType.Event, "イベントで 見た 物語の 絵が\nここに ならびます"),
    ];

    private readonly ListFrame frame;
    private readonly ReuseScrollLibraryAlbum scroll;

    /// <summary>
    /// False until the rows have been built, so that an earlier tab change does nothing.
    /// </summary>
    private bool isInit;

    // Where the first tab, with which the album always opens, stood when the player chose a still.
    private KeptScroll? place;

    public LibraryMenuAlbum()
    {
        frame = Add(new ListFrame("アルバム", OpenTop, [.. tabs.Select(tab => tab.Name)]) { TabChanged = OnChangeTab });
        scroll = frame.AddList(new ReuseScrollLibraryAlbum(OnSelectItem));
    }

    public enum Tab
    {
        Main,
        Chara,
        Event,
    }

    public override IEnumerator IEOnLoading()
    {
        scroll.CreateScrollData(scene!.api_result_events);
        yield return null;

        isInit = true;
        frame.Tabs.SelectTab((int)Tab.Main);
        // This comes after the tab is selected, because selecting it swaps the rows that the place
        // belongs to.
        place?.Restore(scroll);
        place = null;
    }

    private void OnChangeTab()
    {
        if (!isInit)
            return;

        scroll.InitScroll((Tab)frame.Tab);
        frame.Heading = $"あつめた 絵　{scroll.StillCount} / {AlbumStills.TotalOf(tabs[frame.Tab].Type)}枚";
        frame.EmptyText = scroll.CellData.Count == 0 ? tabs[frame.Tab].Empty : null;
    }

    private void OnSelectItem(ReuseScrollLibraryAlbumDataOnce still)
    {
        place = (Tab)frame.Tab == Tab.Main ? new KeptScroll(scroll) : null;
        scene!.selectItem = still;
        SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_06_AlbumViewer);
    }
}
