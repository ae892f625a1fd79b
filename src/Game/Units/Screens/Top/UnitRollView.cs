/*
 * Shows the listed units as a roll, with a large picture of the one in the middle, or an empty
 * notice when the list has none. Show has to run first: it reads the list, sizes the roll and
 * picks where it starts. After that the cells hand the centred unit to ShowCentre, which passes a
 * new one on to ShowUnit, where shownUnit, the picture and the buttons are set together. Redraw
 * takes the same last step without the bounce, for when only marks or the partner have changed.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Stories;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// The first view of the unit scene: a drum roll of the units, the one in its middle in full, and the ways to all the rest.
/// </summary>
public sealed class UnitRollView : Node
{
    private readonly UnitMainMenuTop top;
    private readonly UnitListControl list;
    private readonly Node units;
    private readonly SelectableDramroll roll;
    private readonly UnitMainImage picture;
    private readonly GameButton likeButton;
    private readonly RoundButton treeButton;
    private readonly UnitCountLine unitCount;
    private readonly EmptyNotice MainNoneUnitObj;
    /// <summary>
    /// Kept between calls of Show, which is how the roll finds its way back to the same unit after
    /// the list was filtered or sorted.
    /// </summary>
    private long shownUnit;

    public UnitRollView(UnitMainMenuTop top, UnitListControl list)
    {
        (this.top, this.list) = (top, list);
        Fill();
        roll = new SelectableDramroll(() => new UnitListContent(list) { Centred = ShowCentre })
        {
            Position = new(0, -14),
            Size = new(750, 210),
            isUnit = true,
            border = -22,
            nonSelectScale = new(0.74f),
            OtherScale = new(0.62f),
            nonCenterColor = new(214, 200, 232),
            OtherColor = new(150, 130, 190),
            easeType = Ease.OutBack,
            easeTime = 0.25f,
        };
        // Holds everything that needs a unit, so that Show can hide it with one switch. The sort
        // button and the row of menus stay outside it: with an empty list the player can still
        // reach them.
        units = Add(new Node
        {
            FillsParent = true,
            Children =
            [
                new Spotlight { Position = new(0, 320) },
                picture = new UnitMainImage { Position = new(0, 116) },
                roll,
                new IconButton("arrow_left", () => roll.OnSelectLeft(true)) { Name = "previous", Position = new(-326, -172), Sound = null },
                new IconButton("arrow_right", () => roll.OnSelectRight(true)) { Name = "next", Position = new(326, -172), Sound = null },
                new GameButton("くわしく", ButtonTone.Cream, () => Centre?.OpenInfo()) { Position = new(-166, -290), Size = new(250, 88) },
                likeButton = new GameButton("", ButtonTone.Red, MakePartner) { Position = new(132, -290), Size = new(320, 96) },
                treeButton = new RoundButton("icon_mission", "鍛錬の道", OpenMissionTree) { Position = new(302, 492) },
            ],
        });
        MainNoneUnitObj = Add(new EmptyNotice("しぼりこみに あう 仲間が いません", TextStyles.BodyOutlined) { Position = new(0, 120) });
        Add(new RoundButton("icon_filter", "並びかえ", () => PopupManager.Show<PopupUnitArray>()) { Position = new(-302, 492) });
        Add(new Row
        {
            Anchor = Corner.Bottom,
            Position = new(0, Placing.FooterHeight + 108),
            Spacing = 12,
            Children =
            [
                new RoundButton("icon_unit", "いちらん", top.openUnitList),
                new RoundButton("icon_friend", "編成", top.openUnitComposition),
                new RoundButton("icon_shot", "強化", top.openUnitReinforceList),
                new RoundButton("icon_decorate", "着せかえ", OpenSkins),
                new RoundButton("icon_swap", "交換", top.openUnitExchangeList),
                new RoundButton("icon_news", "小噺", UnitMainMenuTop.openLibraryMenuSelect),
            ],
        });

        var title = Add(new TitleBar("仲間", () => StaticFunctions_Unit.NextScene(SceneName.Home)));
        unitCount = title.Add(new UnitCountLine { Position = new(-76, 5) });
        title.Add(new IconButton("icon_plus", BuyRoom)
        {
            Name = "more_room",
            Anchor = Corner.Right,
            Position = new(-40, 5),
            Size = new(60),
        });
    }

    /// <summary>
    /// Null until the roll is initialised, so a button tapped before that does nothing. The cast
    /// holds because the roll's factory makes only UnitListContent cells.
    /// </summary>
    private UnitListContent? Centre => roll.isInit ? (UnitListContent)roll.listItems[roll.GetCenterItem()] : null;

    public override void Update(float seconds) => StoryManager.MakeRoom(picture);

    /// <summary>Fills the roll from the list, round the unit that was in its middle, or round the partner.</summary>
    public void Show()
    {
        var listed = list.getUserActiveBubbleList().Select(unit => unit.getUnitBubbleID()).ToList();
        // With the list 5, 8, 9 and shownUnit 8, the roll starts at index 1. If a filter drops 8
        // and the partner is 9, it starts at 2 in a list that still has both others, or at 1 in
        // the list 5, 9. If neither is listed, IndexOf gives -1, which is raised to 0 below.
        var start = listed.Contains(shownUnit) ? shownUnit : UnitResources.instance!.getLikeData();

        // Undoes the squash from ShowCentre, in case its bounce was cut short.
        picture.Scale = Vector2.One;
        unitCount.Show(list.userUnitCount);
        units.IsActive = listed.Count > 0;
        MainNoneUnitObj.IsActive = listed.Count == 0;
        // The roll never gets fewer than FewestUnitIds positions, so with a short list arrayMax is
        // not the number of units. It is set before Initialized, which starts the roll.
        roll.arrayMax = Math.Max(listed.Count, SelectableDramroll.FewestUnitIds);
        roll.Initialized(Math.Max(listed.IndexOf(start), 0));
        // ShowCentre ignores a unit that is already shown, so without this call the picture and
        // buttons could keep an old state after a refill.
        Redraw();
    }

    /// <summary>Shows the same units with their present marks.</summary>
    public void Redraw()
    {
        foreach (var item in roll.listItems)
            item.OnUpdate();

        // Goes straight to ShowUnit, past the guard in ShowCentre, because the unit is the same
        // and only its state may differ. Without a unit in the middle, the picture and buttons
        // stay as they are.
        if (Centre?.nowUnit is { } unit)
            ShowUnit(unit);
    }

    private static void OpenSkins() => SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_20_Skin_Set);

    private void ShowCentre(UnitBubbleData unit)
    {
        // Stops a repeated report of the same unit from cutting off the picture's motion and
        // starting the bounce again.
        if (unit.getUnitBubbleID() == shownUnit)
            return;

        ShowUnit(unit);
        picture.StopMotions();
        picture.Scale = new(1.06f, 0.88f);
        picture.ScaleTo(1, 0.3f, Ease.OutBack);
    }

    private void ShowUnit(UnitBubbleData unit)
    {
        shownUnit = unit.getUnitBubbleID();
        picture.setImage(unit);
        // The partner cannot be chosen again, so for it the button is disabled and its text just
        // states the fact. The text is read from IsEnabled and has to be set after it.
        likeButton.IsEnabled = shownUnit != UserData.my_unit_id;
        likeButton.Text = likeButton.IsEnabled ? "お供にする" : "いまの お供";
        treeButton.Badge.Text = unit.IsMissionNoGetPrice() ? "!" : "";
    }

    /// <summary>
    /// Only the count is redrawn once the popup calls back; the roll keeps its place.
    /// </summary>
    private void BuyRoom() => StaticFunctions.OpenPopupUnitCapacity(() => unitCount.Show(list.userUnitCount));

    private void MakePartner() => Centre?.OnSelectQuickLike();

    private void OpenMissionTree()
    {
        // While the roll is moving, the cell in the middle may not be the one the player meant, so
        // the tap is dropped.
        if (roll.isMove || Centre?.nowUnit is null)
            return;

        roll.OnClickMissionTree();
        SceneInitializeUnit.OpenMenu(SceneInitializeUnit.MenuIndex.Unit_30_MissionTree);
    }
}
