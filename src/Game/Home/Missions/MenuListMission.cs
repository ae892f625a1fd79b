using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Home.Missions;

/// <summary>What the town asks of the player, today, this week and in general, and what it gives for it.</summary>
[Template("Prefab/MenuList/Menu/MenuList_01_Mission")]
public sealed class MenuListMission : SceneSubMenuBase
{
    private const float StampTime = 2;

    private static readonly (TabId Tab, string Name, string Heading, string Hint)[] tabs =
    [
        (TabId.Time, "期間限定", "いまだけの ミッション", "期間が おわると あたらしく なります"),
        (TabId.Daily, "毎日", "きょうの ミッション", "毎日の ミッションは 0:00に あたらしく なります"),
        (TabId.Weekly, "毎週", "今週の ミッション", "毎週の ミッションは 週の はじめに かわります"),
        (TabId.Unique, "その他", "いつでも ミッション", "ゆっくりで だいじょうぶです"),
    ];

    private readonly TabbedSheet sheet;
    private readonly ReuseScrollMission rect;
    private readonly EmptyNotice noneMission;
    private readonly ActionBar TabGetButton;
    private readonly Label heading;
    private readonly Gauge gauge;
    private readonly Label count;
    private MissionLists lists = MissionLists.None;

    public MenuListMission()
    {
        Fill();
        isViewHeader = isViewFotter = false;

        Children =
        [
            new Backdrop("background_menu"),
            sheet = new TabbedSheet([.. tabs.Select(tab => tab.Name)]),
            TabGetButton = new ActionBar("まとめて うけとる", () => Claim(IETabClearMission())),
            new TitleBar("ミッション", OnTapBack),
        ];

        heading = sheet.Paper.Add(new Label("", 24) { Anchor = Corner.TopLeft, Pivot = Corner.Left, Position = new(28, -40), Tint = Palette.Plum });
        gauge = sheet.Paper.Add(new Gauge { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-106, -40), Size = new(270, 28) });
        count = sheet.Paper.Add(new Label("", 24) { Anchor = Corner.TopRight, Pivot = Corner.Right, Position = new(-26, -40), Tint = Palette.Plum });
        rect = sheet.Paper.Add(new ReuseScrollMission(cell => Claim(IEClearMission(cell)))
        {
            AnchorMin = Corner.BottomLeft,
            AnchorMax = Corner.TopRight,
            OffsetMin = new(0, 8),
            OffsetMax = new(0, -72),
        });
        noneMission = sheet.Paper.Add(new EmptyNotice("いまは ミッションが\nありません") { Position = new(0, 120), IsActive = false });
        sheet.Tabs.onChangeTab = OnChangeTab;
    }

    private TabId Current => tabs[Math.Max(sheet.Tabs.currentId, 0)].Tab;

    public override IEnumerator IEOnLoading()
    {
        yield return IECallAPIGetList();
        BudgeApply();
        sheet.Tabs.SelectTab(0);
    }

    protected override void OnDisabled() => IsTouchable = true;

    private static void OnTapBack()
    {
        if (SceneInitializeBase.instance is SceneInitializeMypage)
            SceneInitializeMypage.OpenMenu(SceneInitializeMypage.MenuIndex.Mypage_00_Top);
        else
            NextMenu("MenuList_00_Top");
    }

    private IEnumerator IECallAPIGetList() => StaticAPI.IEGetMissionList(this, data => lists = new MissionLists(data));

    private void BudgeApply()
    {
        for (var i = 0; i < tabs.Length; i++)
            sheet.Badges[i].Count = lists.TabGetItemNum(tabs[i].Tab);
    }

    private void OnChangeTab()
    {
        var missions = lists[Current];
        var (_, _, title, hint) = tabs[Math.Max(sheet.Tabs.currentId, 0)];
        var done = missions.Count(mission => mission.progress_now >= mission.progress_max);
        rect.CellData = missions;
        heading.Text = title;
        gauge.Share = missions.Count > 0 ? (float)done / missions.Count : 0;
        count.Text = $"{done}/{missions.Count}";
        noneMission.IsActive = missions.Count == 0;
        TabGetButton.Button.IsEnabled = lists.TabGetItemNum(Current) > 0;
        TabGetButton.Hint = hint;
    }

    /// <summary>Nothing can be touched from the tap to the answer, so no reward is asked for twice.</summary>
    private void Claim(IEnumerator steps)
    {
        if (!IsTouchable)
            return;

        IsTouchable = false;
        Run(steps);
    }

    private IEnumerator IEClearMission(ReuseScrollMissionItem cell)
    {
        var mission = cell.data;
        var code = 0;
        cell.Stamp();
        yield return Wait.Seconds(StampTime);

        yield return StaticAPI.IEClearMission(this, (int)mission.tabId, mission.mission_id, (row, result) =>
        {
            mission = row is null ? mission : new ReuseScrollMissionData(mission.tabId, row);
            code = (int)result;
        });

        yield return Finish(code, "Menu_Mission", [mission]);
    }

    private IEnumerator IETabClearMission()
    {
        var tab = Current;
        var code = 0;
        ReuseScrollMissionData[] claimed = [];

        foreach (var cell in rect.cells.OfType<ReuseScrollMissionItem>().Where(cell => cell.data.CanBeClaimed))
            cell.Stamp();

        yield return Wait.Seconds(StampTime);

        yield return StaticAPI.IETabClearMission(this, (int)tab, (data, result) =>
        {
            claimed = [.. MissionLists.Read(data, tab).Where(mission => mission.WasJustClaimed)];
            code = (int)result;
        });

        yield return Finish(code, "Menu_Mission_Multi", claimed);
    }

    /// <summary>Shows the rewards or why there are none, and then the missions as they are now.</summary>
    private IEnumerator Finish(int code, string popup, IReadOnlyList<ReuseScrollMissionData> claimed)
    {
        IsTouchable = true;

        if (code > (int)MissionClaimCode.IsOver)
        {
            StaticFunctions.CommonError();
            yield break;
        }

        if (code == 0)
            PopupManager.instance?.Open<PopupMission>(popup)?.Setup(claimed);
        else
            PopupManager.instance?.OpenSimple(TextTable.Get($"mission_error_{code}"), TextTable.Get("mission_title"), "閉じる");

        yield return Wait.While(() => PopupManager.instance?.IsOpen() == true);
        yield return IECallAPIGetList();

        var place = new KeptScroll(rect);
        BudgeApply();
        sheet.Tabs.SelectTab(sheet.Tabs.currentId);
        place.Restore(rect);
    }
}
