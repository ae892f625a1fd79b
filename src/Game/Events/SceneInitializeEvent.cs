/*
 * Builds the event scene and loads what the selected event needs before its own manager is added.
 * The constructor sets the music and the layers; IEInitScene then loads the shared event data,
 * adds the watch for the event's end, and either offers a choice of events or loads pictures and
 * hands over to IELoadMenuPrefab. That method picks the manager by event type and puts it into
 * Main. Managers come back to this scene through IESwitch to change their pages.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The screen of the selected event. With none selected, it offers the running ones.</summary>
[Scene(SceneName.Event)]
public sealed class SceneInitializeEvent : SceneInitializeBase
{
    private readonly Node Main;
    private readonly Node bars;
    /// <summary>
    /// The last child of the scene, after Main and bars, so what is put here lies over both.
    /// </summary>
    private readonly Node PopupView;
    private readonly EventTitleSprite title;

    public SceneInitializeEvent()
    {
        // Read once when the scene is made; a type without music of its own gets that of the home
        // screen.
        bgmCue = MusicOf(EventResources.Selected);
        Children =
        [
            title = new EventTitleSprite(),
            new Backdrop("background_menu"),
            Main = new Node { Name = "Main", FillsParent = true },
            bars = new Node
            {
                Name = "bars",
                FillsParent = true,
                Children =
                [
                    new HeaderUI(), new FotterUI(SceneName.Event), new AndroidBackEvent(() => StaticFunctions.NextScene(SceneName.Home)),
                ],
            },
            PopupView = new Node { Name = "PopupView", FillsParent = true },
        ];
    }

    public static void PlayEventBGM(EventType type) => SoundManager.PlayBgm(MusicOf(type));

    /// <summary>Whether the player is back from choosing a partner for a stage. Only the first to ask learns it.</summary>
    public static bool TakeUnitReturn()
    {
        // Reading and clearing belong together: the value is set back to 0 before returning, so a
        // second call gives false until another return is recorded.
        var isBack = DeliveryDataManager.instance!.GetUnitReturnType() != 0;
        DeliveryDataManager.instance.SetUnitReturnType(0);
        return isBack;
    }

    /// <summary>Changes between an event's top and one of its lists behind the cover. Lists bring a title bar of their own.</summary>
    public IEnumerator IESwitch(Node from, Node to, bool isTop, IEnumerator? loading = null)
    {
        // The swap and any loading happen only while the screen is fully black, so the player sees
        // neither. Without a loading routine, the yield of null just passes on.
        var cover = SequenceManager.instance!.fadeUI;
        yield return cover.IEFade(true, Color.Black);
        (from.IsActive, to.IsActive, bars.IsActive) = (false, true, isTop);
        yield return loading;
        yield return cover.IEFade(false, Color.Black);
    }

    public override void OnOpenScene()
    {
        // An event's top may have started the music already.
        StaticFunctions.LockBGM();
        EventResources.instance!.PlayEventPrologue(EventResources.Selected);
    }

    protected override IEnumerator IEInitScene()
    {
        // The type is taken before the resources load, and the choice below relies on that earlier
        // value.
        var type = EventResources.Selected;
        yield return EventResources.instance!.IEResoureInit();
        // Added before the check for an ended event, because the watch is what leads the player
        // home when no menu is built.
        Add(new EventWatch());

        if (type == EventType.None)
            yield return Main.Add(new EventSelectManager()).IELoad();

        // Stops before any picture is loaded if the event is over or there is no data for it. From
        // here on data is known not to be null.
        if (EventResources.HasEnded || EventResources.Current is not { } data)
            yield break;

        // The routine is obtained here but awaited only after the title, so the menu is built when
        // both are done.
        var itemPictures = ItemResources.LoadItemSprites();
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, data.main_sprite);
        // Must finish before the menu is made: EventRankingTop reads the title picture in its
        // constructor and would not notice it arriving later.
        yield return title.IELoad();
        yield return itemPictures;
        yield return IELoadMenuPrefab(data);
    }

    private static BGM_PACK00.Cue MusicOf(EventType type) => type switch
    {
        EventType.ClearLoop => BGM_PACK00.Cue.BGM39_ADV08,
        EventType.DropExchange => BGM_PACK00.Cue.BGM32_ADV01,
        _ => BGM_PACK00.Cue.BGM02_UI_HOME,
    };

    /// <summary>
    /// In each case the event's tables are loaded before its manager is constructed. The drop
    /// exchange also fetches the player's items first, and the clear loop waits for its manager's
    /// own IEInit. A type without a case leaves Main empty.
    /// </summary>
    private IEnumerator IELoadMenuPrefab(EventTable.EventData data)
    {
        switch (data.type)
        {
            case EventType.DropExchange:
                yield return StaticAPI.IEGetItemList(this);
                yield return EventDropExchangeTableManager.IELoadAssetBundle();
                Main.Add(new EventDropExchangeManager(data));
                break;
            case EventType.ClearLoop:
                yield return EventClearLoopTableManager.IELoadAssetBundle();
                yield return Main.Add(new EventClearLoopManager(data)).IEInit();
                break;
            case EventType.Ranking:
                yield return EventRankingTableManager.IELoadAssetBundle();
                // The group list goes into PopupView and so covers the ranking page, which already
                // lies beneath it in Main. The manager gets a reference to hide it once the player
                // goes on.
                Main.Add(new EventRankingManager(PopupView.Add(new EventRankingGroupList())));
                break;
        }
    }
}
