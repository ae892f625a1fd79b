using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;

namespace Vivevu.Server.MixingShop;

/// <summary>Takes a peach from the tree.</summary>
public sealed class GokuPeachGetCall : ICall
{
    public string Name => CallNames.GokuPeachGet;

    public Reply Answer(Request request)
    {
        if (request.Account.Peaches.Take(request.Long(MixingKey.Peach), request.Now, request.Random) is { } peach)
        {
            request.Account.Items.Add(PresentType.ItemPeach, peach.Grade, 1, request.Now);
            request.Account.Counters.Add(MissionGoal.HarvestPeach);
        }

        return Reply.Done();
    }
}
