/*
 * Lists the item conditions of the detail popup that opened it and passes the answer back. A yes
 * closes this popup and then calls Claim on that detail, while a no shows the detail again as it
 * was.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Asks before a mission's items are handed over. Without a yes, the mission's popup comes back.</summary>
[Template("Unit_Mission_ItemCheck", NeedsSetup = true)]
public sealed class PopupUnitMissionItemCheck : ColumnPopup
{
    private readonly ScrollColumn scrollTeams;
    private PopupUnitMissionDetail? popParent;

    public PopupUnitMissionItemCheck()
        : base("確認")
    {
        AddText("この アイテムを わたしますか？");
        scrollTeams = Body.Add(UnitMissionTeamsListItem.NewList());
        AddText("わたした アイテムは なくなります", TextStyles.Warning);
        Buttons.AddBack("やめる", () => CloseThen(() => PopupManager.Show<PopupUnitMissionDetail>()));
        Buttons.AddDecisive("わたす", ButtonTone.Jade, OnButtonOk).Name = "hand_over";
    }

    public void Setup(PopupUnitMissionDetail detail)
    {
        popParent = detail;
        // The rows get neither a unit nor a tap action, so they show no tick or progress and can't
        // be touched.
        scrollTeams.Show(UnitMissionTeamsListItem.RowsOf(detail.ItemTeams, isTeams: true));
    }

    public void OnButtonOk() => CloseThen(() => popParent?.Claim(isItemUse: true));
}
