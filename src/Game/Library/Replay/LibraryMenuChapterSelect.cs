/*
 * Lists main chapters or events, as the scene's subIndex says, and hands the chosen one on.
 * IEOnLoading reads the index and fills the list; a tap puts the row into scene.selectItem, where
 * the story menu looks for it. It needs the library as its scene.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>Chooses a main chapter or an event, whose stories the next menu lists.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_02_ChapterSelect")]
public sealed class LibraryMenuChapterSelect : LibraryMenuBase
{
    // So many events leave room for the keeper below them.
    private const int FewEvents = 3;

    private readonly Keeper keeper;
    private readonly ReuseScrollLibraryCapter scroll;
    private readonly TitleBar bar;

    public LibraryMenuChapterSelect()
    {
        AddRoom();
        keeper = Add(new Keeper(size: 0.9f, balloonAt: new(-90, 366)) { Anchor = Corner.Bottom, Position = new(120, 70) });
        scroll = AddList(new ReuseScrollLibraryCapter(OnSelectChapter));
        bar = Add(new TitleBar("", OpenTop));
    }

    /// <summary>
    /// The values are subIndex numbers, 0 and 1, so their order must agree with what LibraryMenuTop
    /// stores.
    /// </summary>
    public enum MenuIndex
    {
        Quest,
        Event,
    }

    public MenuIndex currentMenu { get; private set; }

    public override IEnumerator IEOnLoading()
    {
        currentMenu = (MenuIndex)scene!.subIndex;
        bar.Title = currentMenu == MenuIndex.Event ? "イベントストーリー" : "メインストーリー";
        // He shows for events alone, from none up to three; main chapters leave him hidden.
        keeper.IsActive = currentMenu == MenuIndex.Event && scene.api_result_events.Count <= FewEvents;

        if (currentMenu == MenuIndex.Event)
            scroll.InitScrollEvent(scene.api_result_events);
        else
            scroll.InitScrollQuest();

        yield return keeper.IELoad();
        keeper.Say("イベントで 見た 話は\nぜんぶ 書きとめて あるぞ。");
    }

    private static void OnSelectChapter(ReuseScrollLibraryCapterItem cell)
    {
        // Stored before the menu opens, because the story menu throws without a chapter.
        scene!.selectItem = cell.data;
        SceneInitializeLibrary.OpenMenu(SceneInitializeLibrary.MenuIndex.Library_01_StorySelect);
    }
}
