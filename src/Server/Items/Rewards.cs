using Vivevu.Rules;
using Vivevu.Server.Api;
using Vivevu.Server.Home;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Items;

/// <summary>Hands out whatever a player can win, whichever shelf it belongs on.</summary>
public sealed class Rewards(GameTables tables)
{
    public bool HasRoom(Account account, Reward reward) => reward.ItemType switch
    {
        PresentType.CurrencyGame => account.Purse.Coins < Purse.MostCoins,
        PresentType.CurrencyPrime => account.Purse.Free + account.Purse.Bought < Purse.MostPrime,
        PresentType.Unit => account.Units.List.Count < account.Units.Capacity,
        _ => account.Items.HasRoom(reward.ItemType, reward.ItemId, reward.ItemNum),
    };

    public void Give(Account account, Reward reward, Moment moment, bool isPaid = false)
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
                    GiveUnit(account, reward.ItemId, moment);
                break;
            default:
                account.Items.Add(reward.ItemType, reward.ItemId, reward.ItemNum, moment.Seconds);
                CountCards(account, reward.ItemType);
                break;
        }
    }

    public OwnedUnit GiveUnit(Account account, int kind, Moment moment)
    {
        var rarity = tables.Unit.dataMaster[kind].rare;
        var unit = account.Units.Add(kind, UnitLevels.FirstCap(rarity), UnitLevels.FirstSkillCap(rarity), moment.Seconds);
        account.Deeds.Reach(Deed.MeetUnits, account.Units.Met.Count);
        return unit;
    }

    private static void CountCards(Account account, PresentType kind)
    {
        if (kind == PresentType.ItemHanafuda)
            account.Deeds.Reach(Deed.CollectCards, account.Items.List(kind).Count());
    }
}
