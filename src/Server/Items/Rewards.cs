using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;
using Vivevu.Server.Units;

namespace Vivevu.Server.Items;

/// <summary>Gives a reward of any kind: currency, unit or item. Nothing is cut off at a cap.</summary>
public sealed class Rewards(GameTables tables)
{
    private const string DidNotFit = "持ちきれなかった ぶんです。";

    /// <summary>How much of a reward the player can still hold.</summary>
    public static int RoomFor(Account account, Reward reward) => Math.Clamp(
        reward.ItemType switch
        {
            PresentType.CurrencyGame => Purse.MostCoins - account.Purse.Coins,
            PresentType.CurrencyPrime => Purse.MostPrime - account.Purse.Free - account.Purse.Bought,
            PresentType.Unit => account.Units.Capacity - account.Units.List.Count,
            _ => Stock.MostOf(reward.ItemType) - account.Items.Count(reward.ItemType, reward.ItemId),
        },
        0,
        reward.ItemNum);

    /// <summary>Gives what fits, and sends the rest to the present box. Units always come at once, also beyond the capacity.</summary>
    /// <param name="place">Where the present box says that the rest came from.</param>
    public void Give(Account account, Reward reward, ServerTime time, bool isPaid = false, Place place = Place.Other)
    {
        var fits = reward.ItemType == PresentType.Unit ? reward.ItemNum : RoomFor(account, reward);

        if (fits > 0)
            Add(account, reward with { ItemNum = fits }, time, isPaid);

        if (fits < reward.ItemNum)
            account.Presents.SendRest(place, reward with { ItemNum = reward.ItemNum - fits }, time.Seconds, DidNotFit, isPaid);
    }

    public OwnedUnit GiveUnit(Account account, int kind, ServerTime time)
    {
        var rarity = tables.Unit.dataMaster[kind].rare;
        var unit = account.Units.Add(kind, UnitLevels.FirstCap(rarity), UnitLevels.FirstSkillCap(rarity), time.Seconds);
        account.Counters.Reach(MissionGoal.MeetUnits, account.Units.Met.Count);
        return unit;
    }

    private void Add(Account account, Reward reward, ServerTime time, bool isPaid)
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

    private static void CountCards(Account account, PresentType kind)
    {
        if (kind == PresentType.ItemHanafuda)
            account.Counters.Reach(MissionGoal.CollectCards, account.Items.List(kind).Count());
    }
}
