/*
 * Lists the player's units page by page and shows the chosen one in the sheet above. A tapped cell
 * calls bubbleClick, which stores the id in pages.SelectedId, tells UnitListControl and redraws
 * cells, sheet and buttons. The unit is looked up anew from that id each time, so an id that is no
 * longer owned reads as no selection. setActive(true) fills the pages, so it has to run before the
 * list is of use. Popups run through IEUnder, which raises popupOpen until shortly after they
 * close, and Update turns that flag and the panel's slide into a lock on page turning.
 */
using System.Collections;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The player's units on a panel that slides in and out, and above it the levels of the one that was tapped.</summary>
public sealed class UnitBubbleList : Singleton<UnitBubbleList>
{
    /// <summary>
    /// Heights between which the panel slides; the closed one lies 480 below the open one.
    /// </summary>
    private const float UNIT_OPEN_Y_POTION = -274;
    private const float UNIT_CLOSE_Y_POTION = -754;
    private const float DEF_MOVE_SPEED_TIME = 0.2f;
    private const float PauseAfterPopup = 0.5f;

    private readonly UnitBubblePages pages;
    private readonly Sprite panel;
    private readonly IconButton foldButton;
    private readonly GameButton sortButton;
    private readonly GameButton filterButton;
    private readonly GameButton reinforceButton;
    private readonly GameButton missionButton;
    private readonly UnitMainImage unitImage;
    private readonly Label unitNameText;
    private readonly UnitRareImage unitRareImage;
    private readonly UnitLevelRows unitLevel;
    private Tween? slide;
    /// <summary>
    /// True while the panel is out or on its way out: it flips when a slide starts, not when it
    /// ends. It begins true to match the panel's place in the constructor.
    /// </summary>
    private bool checkUnitShowFlag = true;

    public UnitBubbleList()
    {
        Fill();
        reinforceButton = new GameButton("強化する", ButtonTone.Red, () => Run(IEUnder(PopupManager.Show<PopupUnitReinforce>())));
        missionButton = new GameButton("ミッション", ButtonTone.Indigo, () => Run(IEUnder(PopupManager.Show<PopupUnitMission>())));
        // Nothing is selected yet; updateBubbleInfo enables them once a unit is.
        reinforceButton.IsEnabled = missionButton.IsEnabled = false;

        Children =
        [
            unitImage = new UnitMainImage { Position = new(0, -350), Scale = new(0.9f) },
            new Sprite("sheet")
            {
                Position = new(0, 330),
                Size = new(730, 400),
                Children =
                [
                    unitNameText = new Label("仲間を えらんでください", TextStyles.Large) { Size = new(660, 50) }.At(365, 56),
                    unitRareImage = new UnitRareImage(34).At(365, 106),
                    unitLevel = new UnitLevelRows(670) { IsActive = false }.At(365, 194),
                    missionButton.At(225, 318),
                    reinforceButton.At(505, 318),
                ],
            },
            panel = new Sprite("sheet")
            {
                Position = new(0, UNIT_OPEN_Y_POTION),
                Size = new(750, 700),
                CatchesTouch = true,
                Children =
                [
                    foldButton = new IconButton("arrow_right", showBubbleList) { Name = "fold", Rotation = -90 }.At(375, 56),
                    sortButton = new GameButton("", ButtonTone.Cream, setSortChange) { Name = "reverse", Size = new(160, 72) }.At(145, 150),
                    filterButton = new GameButton("", ButtonTone.Indigo, OpenFilter) { Name = "sort", Size = new(440, 72) }.At(465, 150),
                    pages = new UnitBubblePages(bubbleClick) { Position = new(0, -40) },
                ],
            },
        ];
    }

    /// <summary>A page or the panel is sliding.</summary>
    public bool jobState => pages.IsTurning || slide is { IsRunning: true };

    /// <summary>A popup lies over the list, or has only just closed.</summary>
    public bool popupOpen { get; private set; }

    /// <summary>
    /// Null when no owned unit has the chosen id.
    /// </summary>
    public UnitBubbleData? getNowBubbleData() => getBubbleData(pages.SelectedId);

    public static UnitBubbleData? getBubbleData(long uniqueId) => UnitResources.getUserUnitData().GetValueOrDefault(uniqueId);

    public bool getActive() => IsActive;

    /// <summary>The list comes at the partner's page.</summary>
    public void setActive(bool state)
    {
        IsActive = state;

        if (!state)
            return;

        UnitResources.instance!.init();
        // Without a selection the control gets the partner, but SelectedId is left alone, so the
        // sheet and the two buttons still wait for a tap.
        UnitListControl.instance?.Select(getNowBubbleData() ?? UnitResources.instance.getUserLikeUnitData());
        setBubbleArryList();
        // The listing above has just set likiPage and gone back to the first page, so this jump
        // must follow it. Being immediate, it also passes the lock.
        pages.moveFast(pages.likiPage, immediate: true);
        updateBubbleInfo();
    }

    /// <summary>Lists the units that pass the filter, always in the order in which they were got.</summary>
    public void setBubbleArryList()
    {
        var store = UnitResources.instance!;

        filterButton.Text = UnitVartial.DescribeSort();
        sortButton.Text = UnitVartial.getOrderText(store.getNowOrderData() ? 1 : 0);

        // The flags mean "hidden", and colours and rarities count from 1, hence the index number -
        // 1. With flags [true, false, false] number 1 drops out; with [true, true, true] no false
        // is left, so every number passes. A unit must pass both tests.
        pages.Show([.. UnitResources.getUserUnitData().Values.Where(unit
            => Passes(store.getBubbleViewList(), unit.getBubbleColor()) && Passes(store.getRareViewList(), unit.getUnitRare()))]);

        // A filter that hides everything hides nothing.
        static bool Passes(bool[] hidden, int number) => !hidden[number - 1] || !hidden.Contains(false);
    }

    public void bubbleClick(long uniqueId)
    {
        if (getBubbleData(uniqueId) is not { } unit)
            return;

        // Selection and cleared news come before the redraw, because the cells are drawn from
        // them.
        pages.SelectedId = uniqueId;
        UnitListControl.instance?.Select(unit);
        unit.clearNewInfo();
        updateBubbleListView();
    }

    public void updateMyInfo()
    {
        // Without a selection the sheet stays as it is, so the invitation to choose a unit remains
        // until the first tap.
        if (getNowBubbleData() is not { } unit)
            return;

        unitImage.setImage(unit);
        unitRareImage.setImage(unit.getUnitRare());
        unitNameText.Text = unit.getUnitName();
        unitLevel.IsActive = true;
        unitLevel.Show(unit);
    }

    public void updateBubbleInfo()
    {
        updateMyInfo();
        // The pattern is also false for null, so this button needs a selected unit that can still
        // grow, the next one just a selected unit.
        reinforceButton.IsEnabled = getNowBubbleData() is { IsFullyGrown: false };
        missionButton.IsEnabled = getNowBubbleData() is not null;
    }

    /// <summary>The cells take their levels and their marks anew, the partner's among them.</summary>
    public void updateBubbleListView()
    {
        pages.Redraw();
        updateBubbleInfo();
    }

    /// <summary>Moves the partner's mark to the unit that is the partner now.</summary>
    public void updateLike() => pages.Redraw();

    /// <summary>Puts the panel away, or brings it back.</summary>
    public void showBubbleList()
    {
        // A tap during a slide or a page turn is dropped, so no second tween starts on a moving
        // panel.
        if (jobState)
            return;

        checkUnitShowFlag = !checkUnitShowFlag;
        foldButton.Rotation = checkUnitShowFlag ? -90 : 90;
        slide = panel.MoveTo(new Vector2(0, checkUnitShowFlag ? UNIT_OPEN_Y_POTION : UNIT_CLOSE_Y_POTION), DEF_MOVE_SPEED_TIME);
    }

    /// <summary>
    /// Changes the order kept in UnitResources and lists the units again, which also returns to the
    /// first page. It does nothing while a page or the panel slides.
    /// </summary>
    public void setSortChange()
    {
        if (jobState)
            return;

        UnitResources.instance!.changeSortInfo();
        setBubbleArryList();
    }

    public void pupupOpen() => popupOpen = true;

    /// <summary>
    /// The flag stays up for another half second, and with it the lock that Update puts on the
    /// pages.
    /// </summary>
    public void pupupClose() => After(PauseAfterPopup, () => popupOpen = false);

    /// <summary>
    /// Works the lock out anew at each update, so nobody has to release it, and a value set from
    /// elsewhere is overwritten.
    /// </summary>
    public override void Update(float seconds) => pages.IsLocked = popupOpen || slide is { IsRunning: true } || TapGuard.IsScreenBusy;

    /// <summary>
    /// Listens only while enabled; OnDisabled takes the same handler off again.
    /// </summary>
    protected override void OnEnabled() => UnitInfoControl.instance?.PartyChanged += updateLike;

    protected override void OnDisabled()
    {
        UnitInfoControl.instance?.PartyChanged -= updateLike;
        // A list that is hidden under a popup would otherwise still count as covered when it comes
        // back.
        popupOpen = false;
    }

    /// <summary>
    /// Hands the popup the method that lists the units anew, then waits for it to close as for the
    /// other popups.
    /// </summary>
    private void OpenFilter()
    {
        var popup = PopupManager.Show<PopupUnitArray>();

        popup.Sorted = setBubbleArryList;
        Run(IEUnder(popup));
    }

    /// <summary>
    /// Raises the flag, rests until the popup has closed, then redraws cells, sheet and buttons, as
    /// the popup may have changed the unit. The flag falls last, after its delay.
    /// </summary>
    private IEnumerator IEUnder(PopupBase popup)
    {
        pupupOpen();
        yield return popup.Closed;
        updateBubbleListView();
        pupupClose();
    }
}
