/*
 * Lets the player pick a character to dress from two rolls, the figures above and the bubbles
 * below, tied together by one shared synchro. IEOnLoading fetches the skin list, reduces the
 * player's units to one for each character, waits for their sprites and then starts both rolls at
 * the same index. The cells are given this menu, whose GetUnit and SetCenter turn an index into a
 * unit and a name. OnButtonOk hands the chosen unit to UnitVartial, where the next menu finds it.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The choice of whom to dress: every character of whom the player has two units or more.</summary>
[Template("Prefab/Unit/Menu/Unit_20_Skin_Set")]
public sealed class UnitMainMenuSkinSet : UnitMainMenuBase
{
    private readonly Node rolls;
    private readonly SelectableDramroll selectChara;
    private readonly SelectableDramroll selectBubble;
    private readonly Node arrows;
    private readonly Label labelCharaName;
    private readonly EmptyNotice nobody;
    private readonly ActionBar bar;
    /// <summary>
    /// One unit for each character, by rising character number. An index into it is also the
    /// position in both rolls, so they have to be initialised again whenever it is rebuilt.
    /// </summary>
    private List<UnitBubbleData> list = [];
    private int centerId = -1;
    /// <summary>
    /// A character number and not an index, since the list is rebuilt on each load and a character
    /// may have moved in it.
    /// </summary>
    private int lastCharacter;

    public UnitMainMenuSkinSet()
    {
        isViewFotter = false;
        var synchro = new SelectableDramrollSynchro();
        arrows = new Node
        {
            Position = new(0, -128),
            Children =
            [
                new IconButton("arrow_left", () => Turn(-1)) { Name = "previous", Position = new(-326, 0), Sound = null },
                new IconButton("arrow_right", () => Turn(1)) { Name = "next", Position = new(326, 0), Sound = null },
            ],
        };
        Children =
        [
            rolls = new Node
            {
                Children =
                [
                    new Spotlight { Position = new(0, 230) },
                    selectChara = Roll(synchro, isBubble: false, y: 236, height: 600, scale: 1.25f, border: -70),
                    labelCharaName = new Label("", TextStyles.Title) { Position = new(0, -128), Size = new(560, 62) },
                    selectBubble = Roll(synchro, isBubble: true, y: -290, height: 170, scale: 1.1f, border: 4),
                    arrows,
                ],
            },
            nobody = new EmptyNotice("着せかえできる 仲間は まだ いません", TextStyles.BodyOutlined) { Position = new(0, 80) },
            bar = new ActionBar("この子に する", OnButtonOk) { Hint = "同じ 人が ふたり いると 着せかえられます" },
            new TitleBar("着せかえ", () => Open(SceneInitializeUnit.MenuIndex.Unit_00_Top)),
        ];
    }

    public override IEnumerator IEOnLoading()
    {
        yield return StaticAPI.IEGetSkinList(this);

        // A rebuilt list can have another character at the same index. With -1, the next SetCenter
        // gets past its guard and writes the name, even for index 0.
        centerId = -1;
        // With units of characters 7, 3 and 7, character 7 passes with two units, while 3 passes
        // only if its one unit wears something other than its default. The first unit of a group
        // stands for the character, and its outfit is the one that editing begins from.
        list =
        [
            .. UnitResources.getUserUnitData().Values.GroupBy(unit => unit.getUnitCharacterID())
                .Where(CanBeDressed).OrderBy(units => units.Key).Select(units => units.First()),
        ];
        yield return IEBundleLoad();

        // No character shows the notice and disables the button. One shows the rolls and can be
        // chosen, but there is nothing to turn to, so touch and arrows are off. Two or more turn
        // on everything.
        rolls.IsActive = bar.Button.IsEnabled = list.Count > 0;
        nobody.IsActive = list.Count == 0;
        rolls.IsTouchable = arrows.IsActive = list.Count > 1;

        // Who comes back from dressing a character sees it in its new clothes.
        var start = Math.Max(list.FindIndex(unit => unit.getUnitCharacterID() == lastCharacter), 0);
        // Both rolls get the same length and start, so they begin on the same character. A
        // character that is no longer listed gives -1 above, which becomes 0.
        selectChara.arrayMax = selectBubble.arrayMax = list.Count;
        selectChara.Initialized(start);
        selectBubble.Initialized(start);
        yield return null;
    }

    /// <summary>
    /// Null for an index outside the list, and for any index once OnDisabled has emptied it.
    /// </summary>
    public UnitBubbleData? GetUnit(int index) => list.ElementAtOrDefault(index);

    public void SetCenter(int index)
    {
        if (index == centerId)
            return;

        centerId = index;
        labelCharaName.Text = GetUnit(index)?.getUnitName() ?? "";
    }

    public void OnButtonOk()
    {
        if (GetUnit(selectChara.currentId) is not { } unit)
            return;

        // InitSelectSkinId has to come before DevCreateSkinDatas, which gathers skins for the
        // character of the unit stored there. The other way round, it would gather those of the
        // character dressed before.
        lastCharacter = unit.getUnitCharacterID();
        UnitVartial.InitSelectSkinId(unit);
        UnitVartial.DevCreateSkinDatas();
        Open(SceneInitializeUnit.MenuIndex.Unit_21_Skin_Set_Main);
    }

    /// <summary>
    /// Done on creation and not in IEOnLoading, so loading this menu again leaves the player's sort
    /// order alone.
    /// </summary>
    protected override void OnCreated() => UnitVartial.ResetSkinSort();

    protected override void OnDisabled() => list = [];

    // The last unit of a character may still wear the skin of one that was exchanged, and must be able to take it off.
    private static bool CanBeDressed(IEnumerable<UnitBubbleData> units)
        => units.Count() > 1 || units.Any(unit => Outfit.WornBy(unit) != Outfit.DefaultOf(unit));

    private SelectableDramroll Roll(SelectableDramrollSynchro synchro, bool isBubble, float y, float height, float scale, float border)
        => new(() => new UnitListBubbleItem(this, isBubble))
        {
            Position = new(0, y),
            Size = new(750, height),
            synchro = synchro,
            border = border,
            selectedScale = new(scale),
            nonSelectScale = new(0.7f),
            nonCenterColor = new(150, 130, 190),
            easeType = Ease.OutBack,
            easeTime = 0.25f,
        };

    /// <summary>
    /// Only the upper roll is told to turn; the lower one is left to the shared synchro. The index
    /// is passed on unclamped, so a left turn from the first character asks for -1.
    /// </summary>
    private void Turn(int side) => selectChara.OnSelect(selectChara.GetCenterItem() + side);

    private IEnumerator IEBundleLoad()
    {
        // Two sprites are awaited for each unit, so three characters start the count at 6. It is
        // set in full before the first request, so a callback that runs at once cannot end the
        // wait early. An empty list starts at 0 and does not wait.
        var missing = 2 * list.Count;

        foreach (var unit in list)
        {
            UnitResources.instance!.getSpriteUnit(unit.getUnitCharacterID(), unit.getSelectUnitBubbleImageNumber(), _ => missing--);
            UnitResources.instance.getSpriteMainUnit(unit.getUnitCharacterID(), unit.getSelectUnitMainImageNumber(), _ => missing--);
        }

        yield return Wait.Until(() => missing == 0);
    }
}
