using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>The mission tree of one unit: its map, and below it a card with the unit and how far it has come.</summary>
[Template("Prefab/Unit/Menu/Unit_30_MissionTree")]
public sealed class UnitMainMenuMissionTree : UnitMainMenuBase
{
    private const float CardMiddle = 75;

    private readonly UnitMissionTreeMap map;
    private readonly UnitBubbleColorImage face;
    private readonly Label labelUnitName;
    private readonly Label hint;
    private readonly Gauge gauge;
    private readonly Label count;

    public UnitMainMenuMissionTree()
    {
        UnitMissionResources.Load();
        isViewFotter = false;
        Children =
        [
            map = new UnitMissionTreeMap(OnSelectTreeItem) { OffsetMin = new(0, CardMiddle) },
            new Sprite("row")
            {
                Anchor = Corner.Bottom,
                Position = new(0, CardMiddle),
                Size = new(726, 112),
                CatchesTouch = true,
                Children =
                [
                    face = new UnitBubbleColorImage(84).At(66, 54),
                    labelUnitName = Placing.Text("", TextStyles.Body, 122, 36, 340),
                    hint = Placing.Text("", TextStyles.Reading, 122, 74, 580),
                    gauge = new Gauge { Size = new(152, 26) }.At(548, 38),
                    count = new Label("", TextStyles.Number) { Size = new(78, 38), Align = Corner.Right }.At(668, 37),
                ],
            },
            new TitleBar("鍛錬の道", () => Open(SceneInitializeUnit.MenuIndex.Unit_00_Top)),
        ];
    }

    public UnitBubbleData? unit { get; private set; }

    /// <summary>Hands over a mission's items if it asks for some, claims its prizes, and shows them.</summary>
    public static IEnumerator IEUpdateMissionTree(Node tgt, UnitBubbleData unit, PopupUnitMissionDetail detail, bool isItemUse)
    {
        if (isItemUse)
        {
            yield return StaticAPI.IEUnitMissionItemUse(tgt, detail.ItemTeams[0].id, detail.missionId, unit);
            yield return StaticAPI.IEGetItemList(tgt);
        }

        yield return StaticAPI.IEUpdateUnitMission(tgt, unit, detail.missionId);
        yield return StaticAPI.IEGetUnit(tgt, unit.getUnitBubbleID());

        // The calls answer alike whether the server agreed or not; only the unit's fresh record tells.
        if (unit.GetMissionTreeFrag(detail.line, detail.pos) == MissionTreeFlag.Claimed)
        {
            PopupManager.Show<PopupUnitMissionSuccess>().Setup(detail);
            yield break;
        }

        yield return PopupManager.instance!.OpenSimple("条件が そろっていないため\nうけとれませんでした", "鍛錬の道", "閉じる").Closed;
        detail.OnSuccess();
    }

    public override IEnumerator IEOnLoading()
    {
        // A unit list from the server replaces all records, so the one that was handed over may be an old one.
        var id = DeliveryDataManager.instance?.GetMissionTreeUnit()?.getUnitBubbleID() ?? UserData.my_unit_id;
        unit = UnitResources.getUserUnitData()[id];

        yield return IEDraw(unit);
        gauge.JumpTo(gauge.Share);
        yield return map.IEBegin(unit);
    }

    public override void OnMenuStart() => Run(Tutorial.IEFirstVisit(Tutorial.MenuID.MissionTree));

    public void OnSelectTreeItem(UnitMissionTreeItem item)
    {
        if (unit is not null)
            PopupManager.Show<PopupUnitMissionDetail>().Setup(unit, item.line, item.pos, this);
    }

    /// <summary>Draws the tree anew after a claim. The map stays where the player is, and the figure moves on.</summary>
    public void OnSuccess()
    {
        if (unit is not null && IsLive)
            this.RunGuarded(IEDraw(unit, map.Advance));
    }

    public override void Update(float seconds)
        => World!.Input.IsMultiTouch = map.scroll.isEnablePinch = PopupManager.instance?.IsOpen() != true;

    protected override void OnDisabled()
    {
        World?.Input.IsMultiTouch = false;
        base.OnDisabled();
    }

    private IEnumerator IEDraw(UnitBubbleData shown, Action? drawn = null)
    {
        yield return StaticAPI.IEGetUnitMissionList(this, shown, states =>
        {
            shown.LoadMissionFrag();
            shown.JudgeMission(states);
        });

        map.Setup(LoadedTables.Trees.GetMissionTreeMap(shown.getUnitRare()), shown);
        ShowCard(shown);
        drawn?.Invoke();
    }

    private void ShowCard(UnitBubbleData shown)
    {
        var (cleared, all) = (shown.GetMissionClearCount(), map.listItem.Count);

        face.setImageUnit(shown.getUnitID(), shown.getUnitCharacterID(), shown.getSelectUnitBubbleImageNumber());
        labelUnitName.Text = shown.getUnitName();
        gauge.Share = cleared / (float)Math.Max(all, 1);
        count.Text = $"{cleared}/{all}";
        hint.Text = shown.IsMissionNoGetPrice() ? "光る台を タップすると ほうびです"
            : cleared < all ? "台を タップすると 条件が 見られます"
            : "この道を きわめました！";
    }
}
