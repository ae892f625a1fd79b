using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Tables;

namespace Vivevu.Events;

/// <summary>The rewards in the events' tables, as the views take them.</summary>
public static class EventRewards
{
    public static RewardItem Of(int category, int id, int count) => new((PresentType)category, id, count);

    extension(EventStageTable.ClearReward row)
    {
        public RewardItem Reward => Of(row.category, row.item_id, row.num);
    }

    extension(EventClearLoopTable.RewardParam row)
    {
        public RewardItem Reward => Of(row.category, row.item_id, row.num);
    }

    extension(RewardItem reward)
    {
        public string PlainName => RewardResources.GetName((int)reward.Type, reward.Id);

        /// <summary>The name, and the count if there is more than one.</summary>
        public string Caption => reward.Count >= 2 ? $"{reward.PlainName} x{reward.Count}" : reward.PlainName;
    }
}
