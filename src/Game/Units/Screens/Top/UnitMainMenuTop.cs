/*
 * Owns the panels of the unit menu and decides which are visible for the current ViewType. The
 * open methods mostly go through Switch, which covers the screen, changes the view and uncovers
 * it; ShowView records the view, and ShowPanels turns each panel on or off. The list serves
 * several tasks, so its mode is set along with the view. The roll takes its units from the same
 * list control, which therefore has to be filled before the roll is shown, even when the list
 * panel is hidden.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Library;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The unit scene's first menu. It switches between the drum roll, the list, the info panel, the party and the exchange.</summary>
[Template("Prefab/Unit/Menu/Unit_00_Top")]
public sealed partial class UnitMainMenuTop : UnitMainMenuBase
{
    private const int FramesBeforeOpening = 4;

    private readonly UnitRollView scroller;
    private readonly UnitListControl unitListControl;
    private readonly UnitInfoControl unitinfoControl;
    private readonly UnitComposition unitComposition;
    private readonly UnitExchange unitExchange;
    private bool isSetUp;

    public UnitMainMenuTop()
    {
        // The order matters: the list takes the info panel, the roll takes the list, and the party
        // takes the info panel, so each must exist before it is passed on.
        unitinfoControl = new UnitInfoControl(this);
        unitListControl = new UnitListControl(this, unitinfoControl);
        scroller = new UnitRollView(this, unitListControl);
        unitComposition = new UnitComposition(this, unitinfoControl);
        unitExchange = new UnitExchange { IsActive = false };
        Children = [scroller, unitListControl, unitExchange, unitComposition, unitinfoControl];

        unitExchange.SetCallback(OnTapExchangeReset, OnTapExchange);
        unitListControl.PicksChanged += () => unitExchange.BtnUpdate(unitListControl.GetSelectIdList().Count);
        unitinfoControl.PartyChanged += ShowParty;
    }

    /// <summary>
    /// Reinforcing opens as List with the mode UNIT_REINFORCE, and choosing a party member as List
    /// with a button mode; neither has a view of its own here.
    /// </summary>
    public enum ViewType
    {
        None,
        Top,
        List,
        Reinforce,
        Composition,
        Info,
        Exchange,
    }

    public ViewType nowView { get; private set; } = ViewType.Top;

    public ViewType lastView { get; private set; } = ViewType.Top;

    public override IEnumerator IEOnLoading()
    {
        // The first load builds the state and picks the first panel; later ones keep the view and
        // the place, but refresh the units and drop the unit marked for the mission tree.
        if (isSetUp)
        {
            DeliveryDataManager.instance?.SetMissionTreeUnit(null);
            ShowPanels(keepsPlace: true);
        }
        else
        {
            SetUp();
        }

        yield break;
    }

    public void openUnitMain() => Switch(() => ShowView(ViewType.Top, UnitListControl.EVENT_STATE.UNIT_LIST));

    public void openUnitList() => Switch(() => ShowView(ViewType.List, UnitListControl.EVENT_STATE.UNIT_LIST));

    public void openUnitReinforceList() => Switch(() => ShowView(ViewType.List, UnitListControl.EVENT_STATE.UNIT_REINFORCE));

    public void openUnitExchangeList() => Switch(ShowExchangeList);

    public void openSetMainUnit() => OpenChoice(1);

    public void openSetSub1Unit() => OpenChoice(2);

    public void openSetSub2Unit() => OpenChoice(3);

    public void openUnitComposition() => Switch(() => ShowView(ViewType.Composition));

    public void openUnitInfo() => Switch(() => ShowView(ViewType.Info));

    /// <summary>The list in which the profile's partner is chosen; at once, since the scene begins with it.</summary>
    public void openFavoriteUnitList() => ShowView(ViewType.List, UnitListControl.EVENT_STATE.UNIT_FAVORITE);

    public void OnTapReturn()
    {
        // The favourite list was opened from the profile, so it leaves the scene. This is tested
        // first; otherwise the way back depends on commonStatus, where 0 leads to the top view and
        // other values to the party.
        if (unitListControl.nowEventState == UnitListControl.EVENT_STATE.UNIT_FAVORITE)
        {
            StaticFunctions.LockBGM();
            SequenceManager.instance?.NextSceneAndAbLoad(SceneName.Profile);
        }
        else if (unitListControl.commonStatus == 0)
        {
            openUnitMain();
        }
        else
        {
            openUnitComposition();
        }
    }

    /// <summary>
    /// From the list, lastView is List and the player returns there; from the top view, the party
    /// or the exchange the way leads to Top. The list's mode is left as it was.
    /// </summary>
    public void OnTapReturnFromInfo() => Switch(() => ShowView(lastView == ViewType.List ? ViewType.List : ViewType.Top, keepsPlace: true));

    /// <summary>Shows the units by the order and the filter that were just chosen.</summary>
    public void SetSort() => Switch(() => ShowPanels(keepsPlace: false));

    public static void openLibraryMenuSelect() => SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Library_03_UnitSelect);

    /// <summary>Opens the tales of the unit in the info panel.</summary>
    public void openLibraryMenuStory()
    {
        if (unitinfoControl.GetNowSelectUnit() is not { } unit)
            return;

        // The unit and the library item are left in shared fields before OpenMenu, so that the
        // next menu can read them when it starts.
        UnitResources.instance!.lastSelectedUnit = unit.getUnitBubbleID();
        SceneInitializeUnit.libraryItem = ReuseScrollLibraryCapterData.OfUnit(unit.getUnitBubbleID());
        SceneInitializeUnit.isLibraryStoryCritical = true;
        SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Library_01_StorySelect);
    }

    /// <summary>
    /// True covers the screen and false uncovers it, and both wait until the animation has ended.
    /// Without a cover it ends at once, so Switch still makes its change, only without a fade.
    /// </summary>
    private static IEnumerator FadeManager(bool status)
    {
        if (SequenceManager.instance?.fadeUI is not { } cover)
            yield break;

        if (status)
            cover.Play(0);
        else
            cover.PlayReverse(FramesBeforeOpening);

        yield return Wait.While(() => cover.isPlay);
    }

    private void SetUp()
    {
        isSetUp = true;
        // The store is initialised before the partner is read from it, and the info panel gets
        // that unit before any view is shown.
        UnitResources.instance!.init();
        unitinfoControl.setBubbleInfo(UnitResources.instance.getUserLikeUnitData());

        switch (Above<SceneInitializeUnit>()?.FirstMenu)
        {
            case SceneInitializeUnit.MenuIndex.Unit_Favorite:
                openFavoriteUnitList();
                break;
            case SceneInitializeUnit.MenuIndex.Unit_Exchange:
                ShowExchangeList();
                break;
            default:
                // Nothing has changed nowView yet, so this shows the panels of its initial value,
                // Top.
                ShowPanels(keepsPlace: false);
                break;
        }
    }

    /// <summary>Changes the panels while the screen is covered. The scene runs it, so the cover always goes again.</summary>
    private void Switch(Action change)
    {
        (Above<SceneInitializeBase>() ?? (Node)this).RunGuarded(Steps());

        IEnumerator Steps()
        {
            yield return FadeManager(true);
            // Runs only after the cover has closed, so a method that calls Switch can return
            // before the view has changed. Code that needs the new view belongs inside the action.
            change();
            yield return FadeManager(false);
        }
    }

    /// <summary>
    /// The button mode is the place in the party plus one: 1 for the partner, 2 and 3 for the sub
    /// units. 0 stands for a list opened without such a choice.
    /// </summary>
    private void OpenChoice(int buttonMode) => Switch(() => ShowView(ViewType.List, UnitListControl.EVENT_STATE.UNIT_LIST, buttonMode));

    private void ShowExchangeList()
    {
        ShowView(ViewType.Exchange, UnitListControl.EVENT_STATE.UNIT_EXCHANGE);
        unitListControl.MultiSelectClear();
    }

    private void ShowView(ViewType view, UnitListControl.EVENT_STATE mode, int buttonMode = 0)
    {
        // The mode is set first because the next call rebuilds the list under it, and the buttons
        // follow once the list is up. That call has no mode argument, so it picks the other
        // overload, not this one.
        unitListControl.nowEventState = mode;
        ShowView(view);
        unitListControl.SetButtonActive(buttonMode);
    }

    private void ShowView(ViewType view, bool keepsPlace = false)
    {
        ChangeViewType(view);
        ShowPanels(keepsPlace);
    }

    /// <summary>
    /// The right side is read before either property is set, so lastView gets the old view. It
    /// reaches back one step only: Top, List, Info leaves List in it.
    /// </summary>
    private void ChangeViewType(ViewType view) => (lastView, nowView) = (nowView, view);

    /// <summary>Shows the panels of the present view, with the units as they are now.</summary>
    private void ShowPanels(bool keepsPlace)
    {
        // The exchange is the list with an extra bar, so both views turn the list on.
        unitListControl.setActive(nowView is ViewType.List or ViewType.Exchange, keepsPlace);

        if (unitListControl.getActive())
            unitListControl.updateBubbleListView();

        InitScroller(nowView == ViewType.Top);
        unitExchange.IsActive = nowView == ViewType.Exchange;
        unitComposition.setActive(nowView == ViewType.Composition);
        unitinfoControl.setActive(nowView == ViewType.Info);
    }

    private void InitScroller(bool isActive)
    {
        scroller.IsActive = isActive;

        if (!isActive)
            return;

        // The roll shows the list's units, in its order.
        unitListControl.setBubbleArrayList();
        // Comes after the units are set, since the cards look theirs up by index in that list.
        scroller.Show();
    }

    private void ShowParty()
    {
        // Hidden panels can be skipped: the party updates itself when it is turned on, and the
        // roll is shown anew by InitScroller.
        if (unitComposition.getActive())
            unitComposition.UpdateAll();

        if (scroller.IsActive)
            scroller.Redraw();
    }
}
