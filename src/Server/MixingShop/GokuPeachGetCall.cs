/*
 * Picks one peach by id and gives it to the player as an item of its grade. The tree decides
 * whether it can be taken.
 */
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Tables;

namespace Vivevu.Server.MixingShop;

/// <summary>Takes a peach from the tree.</summary>
public sealed class GokuPeachGetCall(Rewards rewards) : ICall
{
    public string Name => CallNames.GokuPeachGet;

    public Reply Answer(Request request)
    {
        // Without a peach, nothing is given or counted, yet the reply is the same.
        if (request.Account.Peaches.Take(request.Long(MixingKey.Peach), request.Now, request.Random) is { } peach)
        {
            rewards.Give(request.Account, new Reward(PresentType.ItemPeach, peach.Grade, 1), request.Time, place: Place.Gokuraku);
            request.Account.Counters.Add(MissionGoal.HarvestPeach);
        }

        return Reply.Done();
    }
}
