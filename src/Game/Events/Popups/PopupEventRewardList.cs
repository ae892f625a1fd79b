/*
 * Fills a popup with the rewards of whichever event type is selected, read from that event's table
 * or progress manager. OnEnabled shows the tab row for the ranking event alone and then calls
 * OnClickTab, which marks the tab and replaces the column's content with the rows that RowsOf
 * builds. RowsOf looks at the tab for the ranking event only, where it chooses between rewards for
 * rank and rewards for points.
 */
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>All rewards of the selected event, the greatest first. Those that the player has are stamped.</summary>
[Template("Event_RewardList")]
public sealed class PopupEventRewardList : ColumnPopup
{
    private const int RankTab = 0;

    private readonly ChoiceRow Tab;
    private readonly ScrollColumn view;

    public PopupEventRewardList()
        : base("ほうび 一覧")
    {
        Tab = Body.Add(new ChoiceRow(["順位の ほうび", "点の ほうび"], BodyWidth) { Chosen = OnClickTab });
        view = Body.Add(new ScrollColumn(BodyWidth, 770));
        Buttons.AddBack("閉じる", Close);
    }

    public void OnClickTab(int tab)
    {
        Tab.SelectOnly(tab);
        view.Show(RowsOf(EventResources.Selected, tab));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Tab.IsActive = EventResources.Selected == EventType.Ranking;
        OnClickTab(RankTab);
    }

    /// <summary>
    /// Reverse puts the last table row on top, while the rewards for rank keep their table order.
    /// The third argument of RewardInit carries whether the player has the reward; the ranking's
    /// rows pass none. A clear loop without a live manager fails its "when" test and falls through
    /// to the empty list, as does a type with no arm of its own.
    /// </summary>
    private static IEnumerable<EventRewardFrame> RowsOf(EventType type, int tab) => type switch
    {
        EventType.MiniMap => EventStageTableManager.instance!.GetClearReward().Reverse().Select(row
            => new EventRewardFrame().RewardInit(row.Reward, $"{row.clear_count}周目クリア報酬", row.clear_count <= MiniMapEvent.Laps)),
        EventType.ClearLoop when EventClearLoopManager.instance is { Progress: var progress } => progress.Rewards.Reverse().Select(row
            => new EventRewardFrame().RewardInit(row.Reward, $"合計{row.point:N0}点", progress.IsClaimed(row))),
        EventType.Ranking when tab == RankTab => EventRankingTableManager.instance!.RankingRewardDatas.Select(row
            => new EventRewardFrame().EventRankingRewardInit(row)),
        EventType.Ranking => EventRankingTableManager.instance!.PointRewardDatas.Reverse().Select(row
            => new EventRewardFrame().RewardInit(EventRewards.Of(row.category, row.item_id, row.num), $"合計{row.point:N0}点")),
        _ => [],
    };
}
