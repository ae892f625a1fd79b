/*
 * Builds the library's entry page and sums up the player's progress on its buttons. The
 * constructor places the buttons, OnCreated adds pictures to two of them, and IEOnLoading fetches
 * the card sets and writes the notes. OnMenuStart then runs the tutorial and lets the keeper
 * speak. A button stores its variant in the scene's subIndex before it opens its menu, because two
 * of the menus serve two purposes and read that index.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;
using MenuIndex = Vivevu.Library.SceneInitializeLibrary.MenuIndex;

namespace Vivevu.Library;

/// <summary>The library's first page: its keeper, and a button to each collection that tells how far it has come.</summary>
[Template("Prefab/LibraryMenu/Menu/Library_00_Top")]
public sealed class LibraryMenuTop : LibraryMenuBase
{
    /// <summary>
    /// As subIndex, 1 makes the chapter menu list events and the unit menu act as the encyclopedia;
    /// 0 gives main chapters and tales.
    /// </summary>
    private const int SecondVariant = 1;

    private static readonly int[] mainCast = [1, 3, 2, 5, 4];
    private static readonly int[] shownCards = [1, 18, 35];

    private readonly Keeper keeper;
    private readonly CollectionButton main;
    private readonly CollectionButton events;
    private readonly CollectionButton tales;
    private readonly CollectionButton units;
    private readonly CollectionButton album;
    private readonly CollectionButton cards;

    public LibraryMenuTop()
    {
        AddRoom(shade: 0);
        keeper = Add(new Keeper(size: 0.92f, balloonAt: new(-90, 392)) { Anchor = Corner.Bottom, Position = new(0, 728) });

        main = AddButton("メインストーリー", "panel_red", new(0, 609), new(716, 212), MenuIndex.Library_02_ChapterSelect);
        events = AddHalfButton("イベント", "panel_gold", -1, 403, MenuIndex.Library_02_ChapterSelect, SecondVariant);
        tales = AddHalfButton("仲間の 小噺", "panel_violet", 1, 403, MenuIndex.Library_03_UnitSelect);
        units = AddHalfButton("仲間図鑑", "panel_jade", -1, 219, MenuIndex.Library_03_UnitSelect, SecondVariant);
        album = AddHalfButton("アルバム", "panel_sky", 1, 219, MenuIndex.Library_05_Album);
        cards = AddButton("花札あつめ", "panel_gold", new(0, 71), new(716, 104), MenuIndex.Library_07_Hanafuda);

        events.AddSign("icon_event");
        events.Shade = new(255, 176, 150);
        tales.AddSign("icon_news");
        units.AddSign("icon_unit");
        album.AddSign("icon_camera");
        cards.PutInOneLine();

        Add(new TitleBar("記録室", () => StaticFunctions.BackToMenus()));
    }

    public override IEnumerator IEOnLoading()
    {
        // Set from the request's callback; it stays 0 if the callback doesn't run.
        var ready = 0;

        yield return StaticAPI.IEGetHanafudaList(
            this, sets => ready = ReuseScrollLibraryHanafudaData.ReadAll(sets).Count(set => set.CanExchange));
        yield return keeper.IELoad();

        // At the first visit the keeper speaks in a story, and mustn't be there twice.
        keeper.Alpha = Tutorial.GetFlag(Tutorial.MenuID.Library) ? 1 : 0;

        var kinds = LoadedTables.Unit.dataMaster.Keys;
        // Counts the stills of all three sources, to stand against AlbumStills.Total in the
        // album's note.
        var stills = AlbumStills.OfMain().Count + AlbumStills.OfTales().Count + AlbumStills.OfEvents(scene!.api_result_events).Count;

        main.Note = Progress(StoryType.Main, LoadedTables.Stage.dataChapter.Keys.Select(ReuseScrollLibraryCapterData.OfChapter));
        events.Note = Progress(StoryType.Event, scene.api_result_events);
        tales.Note = "★4以上の 仲間";
        units.Note = $"{kinds.Count(UnitResources.instance!.IsGetUnit)} / {kinds.Count()}人";
        album.Note = $"{stills} / {AlbumStills.Total}枚";
        cards.Note = ready > 0 ? $"{ready}組 そろいました" : "そろえて 交換";
        cards.Badge.Count = ready;
    }

    /// <summary>
    /// Doesn't call the base, since IEWelcome runs IETutorial itself and the tutorial would start
    /// twice.
    /// </summary>
    public override void OnMenuStart() => Run(IEWelcome());

    protected override void OnCreated()
    {
        // Subtracting 2 centres the five faces: x runs -236, -118, 0, 118, 236. The signs start
        // without a picture, and LatePicture fills them when it arrives.
        foreach (var (at, character) in mainCast.Index())
            UnitResources.instance!.getSpriteMainIcon(character, 1, LatePicture.For(main.AddSign(null, new((at - 2) * 118, 42))));

        // Fans out the three cards: x -290, -248, -206 with rotations 14, 0, -14.
        foreach (var (at, card) in shownCards.Index())
            cards.Add(new CardPicture(width: 60) { Position = new(-290 + (at * 42), 2), Rotation = 14 * (1 - at) }).Show(card);
    }

    /// <summary>
    /// The first number counts the unlocked stories of the given chapters, the second all stories
    /// of that type in the table. Two chapters with 3 and 1 unlocked, in a table of 30, give "4 /
    /// 30話".
    /// </summary>
    private static string Progress(StoryType type, IEnumerable<ReuseScrollLibraryCapterData> chapters)
        => $"{chapters.Sum(chapter => chapter.Stories().Count(story => !story.isDimmer))} / {StoryTableManager.GetStorys(type).Count}話";

    private IEnumerator IEWelcome()
    {
        // The keeper may still be invisible here, so he fades in and speaks only after the
        // tutorial has ended.
        yield return IETutorial();

        keeper.FadeTo(1, 0.2f);
        keeper.Say("話せば 長いが…\n今夜は 三行で がまんしよう。");
    }

    /// <summary>
    /// A side of -1 or 1 gives x -180 or 180. Two widths of 356 set 360 apart span 716, the width
    /// of the full buttons, with a gap of 4.
    /// </summary>
    private CollectionButton AddHalfButton(string title, string panel, int side, float y, MenuIndex menu, int variant = 0)
        => AddButton(title, panel, new Vector2(side * 180, y), new Vector2(356, 176), menu, variant);

    private CollectionButton AddButton(string title, string panel, Vector2 place, Vector2 size, MenuIndex menu, int variant = 0)
    {
        return Add(new CollectionButton(title, panel, size) { Anchor = Corner.Bottom, Position = place, Clicked = Open });

        void Open()
        {
            // Must come before OpenMenu, whose menu reads the index. Writing the default 0 also
            // clears what an earlier button left.
            SetSubIndex(variant);
            SceneInitializeLibrary.OpenMenu(menu);
        }
    }
}
