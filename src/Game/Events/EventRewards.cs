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
        /// <summary>How much of it the player has.</summary>
        public long Owned => reward.Type switch
        {
            PresentType.CurrencyGame => UserData.currency_game,
            PresentType.CurrencyPrime => UserData.currency_prime,
            PresentType.Unit => UnitResources.getUserUnitData().Count,
            var item => ItemResources.instance!.GetItemNum(PresentIconUtil.PresentToItemType(item), reward.Id),
        };

        public string PlainName => RewardResources.GetName((int)reward.Type, reward.Id);

        /// <summary>The name and the count, which money and units put in their own way.</summary>
        public string Counted(string thing) => reward.Type <= PresentType.Unit ? reward.GetName() : $"{reward.PlainName} {thing}";
    }
}
