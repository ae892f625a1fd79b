/*
 * Sells a seedling: the frame must be found and empty before coins are taken, so a refusal costs
 * the player nothing.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Sells a seedling for an empty frame. The reply's data is the new plant.</summary>
public sealed class KingyoAddCall(PlantReport report) : ICall
{
    public string Name => CallNames.KingyoAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { IsEmpty: true } frame)
            return Reply.Refuse(PlantBuyCode.NotEmpty);

        if (!account.Purse.PayCoins(GardenRules.PlantPrice))
            return Reply.Refuse(PlantBuyCode.TooPoor);

        frame.Sow(request.Now);
        account.Counters.Add(MissionGoal.Buy);
        // Written after sowing, so that the reply shows the seedling rather than the empty frame.
        return Reply.Done(report.Write(frame, request.Time));
    }
}
