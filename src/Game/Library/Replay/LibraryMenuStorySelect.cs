/*
 * Shows the stories of one group under its heading and starts the chosen one. IEOnLoading takes
 * the group from whichever scene hosts the menu and keeps its type and unit id for later taps. A
 * tap asks for confirmation; Begin then refreshes the player's data for main stories and tales,
 * and Play checks the result. The way back depends on the host and the type too.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Stories;
using Vivevu.Ui;
using Vivevu.Units;

namespace Vivevu.Library;

/// <summary>Lists the stories of a chapter, an event or a unit, and plays those that are won. The unit scene hosts it too.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_01_StorySelect", NeedsSetup = true)]
public sealed class LibraryMenuStorySelect : LibraryMenuBase
{
    /// <summary>
    /// 92 + 28 = 120 below the screen's top.
    /// </summary>
    private const float HeadingTop = BarHeight + 28;

    // So many stories leave room for the keeper below them.
    private const int FewStories = 3;

    private readonly Keeper keeper;
    private readonly ReuseScrollLibraryStory scroll;
    private readonly ReuseScrollLibraryCapterItem tgtItem;
    private readonly TitleBar bar;

    /// <summary>
    /// Both are set at loading; Begin, Play and OnBackMenu rely on them.
    /// </summary>
    private StoryType type;
    private long unique_id;

    public LibraryMenuStorySelect()
    {
        AddRoom();
        keeper = Add(new Keeper(size: 0.76f, balloonAt: new(-70, 306)) { Anchor = Corner.Bottom, Position = new(150, 40) });
        scroll = AddList(new ReuseScrollLibraryStory(OnSelectItem));
        tgtItem = Add(new ReuseScrollLibraryCapterItem { Anchor = Corner.Top, Pivot = Corner.Top, Position = new(0, -HeadingTop) });
        bar = Add(new TitleBar("", OnBackMenu));
    }

    public override IEnumerator IEOnLoading()
    {
        // The library hands the group over in selectItem, the unit scene in its static
        // libraryItem. The pattern also turns down null and other kinds of entry.
        if ((scene is null ? SceneInitializeUnit.libraryItem : scene.selectItem) is not ReuseScrollLibraryCapterData chapter)
            throw new InvalidOperationException("The story list was opened without a chapter.");

        (type, unique_id) = (chapter.mode, chapter.unit_unique_id);
        tgtItem.Size = new(710, ReuseScrollLibraryCapterItem.HeightOf(type));
        tgtItem.UpdateContent(chapter);
        // The list starts 8 below the heading, whose height depends on the type: a heading 100
        // high would put it at 120 + 100 + 8 = 228.
        scroll.OffsetMax = new(0, -HeadingTop - tgtItem.Size.Y - 8);
        scroll.InitScroll(chapter);
        keeper.IsActive = scroll.CellData.Count <= FewStories;

        bar.Title = type switch
        {
            StoryType.Main => "メインストーリー",
            StoryType.Event => "イベントストーリー",
            _ => "仲間の 小噺",
        };

        yield return keeper.IELoad();

        // The empty list needs its own case first: Exists is false for it, so it would otherwise
        // get the words for a fully unlocked group.
        keeper.Say(scroll.CellData switch
        {
            [] => "この 仲間の 小噺は\nまだ 聞いて おらんな。",
            var stories when stories.Exists(story => story.isDimmer) => "つづきは 白紙だ。\n見てきたら 書いて やろう。",
            _ => "よい話は 何度 読んでも よい。\nわしの 話も そうだぞ。",
        });
    }

    // A tale opened from the unit scene is no first visit of the library.
    public override void OnMenuStart()
    {
    }

    /// <summary>
    /// Takes the story out of the cell now, so the popup's answer plays what was tapped even if the
    /// cell has been filled anew.
    /// </summary>
    private void OnSelectItem(ReuseScrollLibraryStoryItem cell)
    {
        var story = cell.data!;

        PopupManager.instance!.OpenSelectable(
            $"{story.chapter_name}\n{story.story_name}\n\n再生しますか？", type == StoryType.Chara ? "小噺" : "ストーリー", "はい", "いいえ",
            okAction: () => Begin(story.scenario_id, story.story_id));
    }

    /// <summary>
    /// Main stories and tales go through a request before they play. An event's story has no such
    /// step and counts as won.
    /// </summary>
    private void Begin(int scenario, int story)
    {
        if (type == StoryType.Main)
            this.RunGuarded(IEPlayMainStory(scenario, story));
        else if (type == StoryType.Chara)
            this.RunGuarded(IEPlayCharaStory(scenario, story));
        else
            Play(scenario, story, isWon: true);
    }

    private IEnumerator IEPlayMainStory(int scenario, int story)
    {
        yield return StaticAPI.IEGetUserData(this);
        // The read flag is looked up after the request has ended, not when the player tapped.
        Play(scenario, story, UserData.IsReadedStory(scenario, story));
    }

    private IEnumerator IEPlayCharaStory(int scenario, int story)
    {
        yield return StaticAPI.IEGetUnit(this, unique_id);
        // The flag belongs to the owned unit, hence unique_id, while playing takes the scenario
        // and story numbers.
        Play(scenario, story, UserData.IsReadedCharaStory(unique_id, story));
    }

    private void Play(int scenario, int story, bool isWon)
    {
        if (isWon)
            StoryManager.Play(type, scenario, story);
        else
            StaticFunctions.CommonError();
    }

    private void OnBackMenu()
    {
        if (scene is not null)
        {
            // Leaves subIndex alone, so the chapter menu returns with the same choice of main
            // chapters or events.
            SceneInitializeLibrary.OpenMenu(type == StoryType.Chara
                ? SceneInitializeLibrary.MenuIndex.Library_03_UnitSelect
                : SceneInitializeLibrary.MenuIndex.Library_02_ChapterSelect);
            return;
        }

        // The flag picks the unit scene's top page over its unit list. It is cleared only after
        // this choice and so counts for one way back.
        SceneInitializeUnit.OpenMenu(SceneInitializeUnit.isLibraryStoryCritical
            ? SceneInitializeUnit.MenuIndex.Unit_00_Top
            : SceneInitializeUnit.MenuIndex.Library_03_UnitSelect);
        SceneInitializeUnit.isLibraryStoryCritical = false;
    }
}
