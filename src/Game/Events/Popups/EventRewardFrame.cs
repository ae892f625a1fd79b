/*
 * Builds a row of a reward list in one of two forms: RewardInit for a single reward and its goal,
 * EventRankingRewardInit for a range of ranks. Both add to the same row without clearing it, so a
 * frame takes one of them, once.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Tables;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>A row of an event's reward list: one reward and what earns it, or the rewards of a range of ranks.</summary>
[Template("Prefab/Event/RewardFrame")]
public sealed class EventRewardFrame : Node
{
    private readonly ListRow row;

    public EventRewardFrame()
    {
        Size = new(ColumnPopup.BodyWidth, 112);
        row = Add(new ListRow { FillsParent = true });
    }

    public EventRewardFrame RewardInit(RewardItem reward, string goal, bool isTaken = false)
    {
        // A reward already taken is marked done and its icon dimmed.
        row.IsDone = isTaken;
        row.Add(new RewardIcon(80) { Anchor = Corner.Left, Position = new(64, 2), Alpha = isTaken ? 0.55f : 1 }).Show(reward);
        row.Add(new Chip(goal) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(122, 22) });
        row.Add(Placing.RowText(reward.GetName(), TextStyles.Body, x: 124, y: -18, width: 340));

        return this;
    }

    public EventRewardFrame EventRankingRewardInit(EventRankingTable.RankingRewardData rank)
    {
        RewardItem[] rewards =
        [
            EventRewards.Of(rank.category_1, rank.item_id_1, rank.num_1),
            EventRewards.Of(rank.category_2, rank.item_id_2, rank.num_2),
            EventRewards.Of(rank.category_3, rank.item_id_3, rank.num_3),
        ];

        // A rank_max of 0 means a single rank: 1 and 0 give "1位", 4 and 10 give "4位~10位".
        var range = rank.rank_max > 0 ? $"{rank.rank_min}位~{rank.rank_max}位" : $"{rank.rank_min}位";
        row.Add(new Label(range, TextStyles.Number) { Anchor = Corner.Left, Position = new(120, 2), Size = new(200, 40) });

        // Empty rewards are dropped before the places are numbered, so no gap is left: if the
        // second has no count, the third moves up to 404.
        foreach (var (place, reward) in rewards.Where(reward => reward.Count > 0).Index())
        {
            var icon = row.Add(new RewardIcon(76) { Anchor = Corner.Left, Position = new(290 + (place * 114), 4) });
            icon.Show(reward);
            icon.Add(new CountTag($"x{reward.Count:N0}") { Position = new(54, -30) });
        }

        return this;
    }
}
