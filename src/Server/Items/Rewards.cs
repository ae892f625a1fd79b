using Vivevu.Rules;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Items;

/// <summary>Gives a reward of any kind: currency, unit or item.</summary>
public sealed class Rewards(GameTables tables)
{
    public bool HasRoom(Account account, Reward reward) => reward.ItemType switch
    {
        PresentType.CurrencyGame => account.Purse.Coins < Purse.MostCoins,
        PresentType.CurrencyPrime => account.Purse.Free + account.Purse.Bought < Purse.MostPrime,
        PresentType.Unit => account.Units.List.Count < account.Units.Capacity,
        _ => account.Items.HasRoom(reward.ItemType, reward.ItemId, reward.ItemNum),
    };

    public void Give(Account account, Reward reward, ServerTime time, bool isPaid = false)
    {
        switch (reward.ItemType)
        {
            case PresentType.CurrencyGame:
                account.Purse.EarnCoins(reward.ItemNum);
                break;
            case PresentType.CurrencyPrime when isPaid:
                account.Purse.EarnBought(reward.ItemNum);
                break;
            case PresentType.CurrencyPrime:
                account.Purse.EarnFree(reward.ItemNum);
                break;
            case PresentType.Unit:
                for (var i = 0; i < reward.ItemNum; i++)
                    GiveUnit(account, reward.ItemId, time);
                break;
            default:
                account.Items.Add(reward.ItemType, reward.ItemId, reward.ItemNum, time.Seconds);
                CountCards(account, reward.ItemType);
                break;
        }
    }

    public OwnedUnit GiveUnit(Account account, int kind, ServerTime time)
    {
        var rarity = tables.Unit.dataMaster[kind].rare;
        var unit = account.Units.Add(kind, UnitLevels.FirstCap(rarity), UnitLevels.FirstSkillCap(rarity), time.Seconds);
        account.Counters.Reach(MissionGoal.MeetUnits, account.Units.Met.Count);
        return unit;
    }

    private static void CountCards(Account account, PresentType kind)
    {
        if (kind == PresentType.ItemHanafuda)
            account.Counters.Reach(MissionGoal.CollectCards, account.Items.List(kind).Count());
    }
}
