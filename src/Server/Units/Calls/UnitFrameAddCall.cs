/*
 * Sells unit slots in packages of one fixed size. Answer throws when the request names another
 * number of places. It looks at the limit before it takes the price, so a player at the limit pays
 * nothing, and adds the slots only after the payment went through.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.Units;

/// <summary>Sells more unit slots.</summary>
public sealed class UnitFrameAddCall : ICall
{
    public string Name => CallNames.UnitFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (request.Int(GrowthKey.Places) != UnitRules.PlacesAPurchase)
            throw new BadRequestException("Places come in fives.");

        if (account.Units.MoreCapacity + UnitRules.PlacesAPurchase > UnitRules.MostBoughtPlaces)
            return Reply.Refuse(UnitPlacesCode.AtLimit);

        if (!account.Purse.Pay(UnitRules.PlacesPrice))
            return Reply.Refuse(UnitPlacesCode.TooPoor);

        account.Units.MoreCapacity += UnitRules.PlacesAPurchase;
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
