/*
 * Works out what one tree node offers to a unit and starts the claim. Setup reads the unit's flag
 * for the node and the first mission still open there, then fills the prize row, the condition
 * rows, the button and the note. The price, condition and item popups come back here through a
 * Show without Setup, so they count on the fields still holding the last node. The claim coroutine
 * and the success popup read these fields as well.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

using static Vivevu.Rules.Tables.MissionTreeDataList;

namespace Vivevu.Units;

/// <summary>One node of a mission tree: its best prize, what it asks for, and the button that claims it or hands its items over.</summary>
[Template("Unit_Mission_Detail", NeedsSetup = true)]
public sealed class PopupUnitMissionDetail : ColumnPopup
{
    private readonly UnitMissionTeamsListItem originItemPrice;
    private readonly ScrollColumn listTeams;
    private readonly Label note;
    private readonly GameButton btnGetPrice;
    private UnitMainMenuMissionTree? menu;
    private List<Teams> teamss = [];
    private bool isItemUse;

    public PopupUnitMissionDetail()
        : base("鍛錬", hasClose: true)
    {
        originItemPrice = AddSection("ほうび", new UnitMissionTeamsListItem(isTeams: false, OnButtonListItemPrice));
        listTeams = AddSection("条件", UnitMissionTeamsListItem.NewList());
        note = AddText(style: TextStyles.Reading);
        btnGetPrice = Buttons.Add("", ButtonTone.Red, OnButtonGetPrice);
        btnGetPrice.Name = "claim";
    }

    public UnitBubbleData unit { get; private set; } = null!;

    public int line { get; private set; }

    public int pos { get; private set; }

    public int missionId { get; private set; }

    public List<Teams> prices { get; private set; } = [];

    /// <summary>The conditions that ask for items.</summary>
    public List<Teams> ItemTeams => teamss.FindAll(team => team.type_teams == TeamsType.Item);

    public void Setup(UnitBubbleData unit, int line, int pos, UnitMainMenuMissionTree menu)
    {
        (this.unit, this.line, this.pos, this.menu) = (unit, line, pos, menu);

        var mission = MissionTreeTableManager.instance?.GetMissionsInNotClear(unit.getUnitRare(), line, pos, IsCleared).FirstOrDefault();
        var flag = unit.GetMissionTreeFrag(line, pos);
        // With no mission left, the id is 0 and both lists are empty, which hides the prize row
        // and makes ShowConditions answer true.
        missionId = mission?.id_mission ?? 0;
        prices = mission?.SortedPrices() ?? [];
        teamss = mission?.MergedTeams() ?? [];
        originItemPrice.IsActive = prices.Count > 0;

        if (prices.Count > 0)
            originItemPrice.Setup(unit, prices[0], 0);

        var isMet = ShowConditions(isAchieved: flag >= MissionTreeFlag.Achieved);
        var isReached = pos == 0 || IsCleared(new(line, pos - 1)) || IsCleared(new(MissionTreeMap.Trunk, pos));
        // Only an Open node asks for items. Once it is Achieved the same button claims without
        // handing over anything.
        isItemUse = flag == MissionTreeFlag.Open && ItemTeams.Count > 0;

        btnGetPrice.IsEnabled = flag == MissionTreeFlag.Achieved || (isItemUse && isMet && isReached);
        btnGetPrice.Text = isItemUse ? "わたす" : flag == MissionTreeFlag.Claimed ? "うけとりずみ" : "うけとる";
        note.IsActive = flag == MissionTreeFlag.Open && !btnGetPrice.IsEnabled;
        note.Text = isMet ? "さきに ひとつ前の 台を クリアしましょう" : "条件が そろうと ほうびが もらえます";
    }

    /// <summary>
    /// A row's teams is set by its own Setup, and the prize row is hidden when it got none, so a
    /// tapped row has an entry.
    /// </summary>
    public void OnButtonListItemPrice(UnitMissionTeamsListItem row)
        => CloseThen(() => PopupManager.Show<PopupUnitMissionPrice>().Setup(row.teams!, unit, isOpenSuccess: false));

    public void OnButtonListItemTeams(UnitMissionTeamsListItem row)
        => CloseThen(() => PopupManager.Show<PopupUnitMissionTeamsDetail>().Setup(row.teams!));

    public void OnButtonGetPrice()
        => CloseThen(isItemUse ? () => PopupManager.Show<PopupUnitMissionItemCheck>().Setup(this) : () => Claim(isItemUse: false));

    /// <summary>
    /// Called when the success popup is left and also after a refused claim, so it must not assume
    /// that the prizes came.
    /// </summary>
    public void OnSuccess() => menu?.OnSuccess();

    /// <summary>Starts the claim on the scene, where it outlives the popups.</summary>
    public void Claim(bool isItemUse)
    {
        if (SceneInitializeBase.instance is { } scene)
            scene.RunGuarded(UnitMainMenuMissionTree.IEUpdateMissionTree(scene, unit, this, isItemUse));
    }

    /// <summary>
    /// Achieved doesn't count: the prize must have been taken.
    /// </summary>
    public bool IsCleared(MissionTreeMap.Point point) => unit.GetMissionTreeFrag(point.line, point.pos) == MissionTreeFlag.Claimed;

    private bool ShowConditions(bool isAchieved)
    {
        var rows = new List<UnitMissionTeamsListItem>();
        var isMet = true;

        foreach (var (at, condition) in teamss.Index())
        {
            var row = new UnitMissionTeamsListItem(isTeams: true, OnButtonListItemTeams);
            // Must stay &= and not become &&, since Setup also fills the row, and rows after the
            // first unmet condition would stay blank.
            isMet &= row.Setup(unit, condition, at);
            rows.Add(row);

            // Comes after Setup, which sets the tick by the present count. The returned isMet
            // keeps the judged value.
            if (isAchieved)
                row.ShowAchieved();
        }

        listTeams.Show(rows);
        return isMet;
    }
}
