/*
 * Sells a frame: the limit is checked before payment, so a player who has the most frames isn't
 * charged, and the balances are read after payment, so the reply shows what is left.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.Garden;

/// <summary>Sells another frame, up to three.</summary>
public sealed class KingyoFrameAddCall : ICall
{
    public string Name => CallNames.KingyoFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Plants.Count >= GardenRules.MostFrames)
            return Reply.Refuse(GardenFrameCode.AtLimit);

        if (!account.Purse.Pay(GardenRules.FramePrice))
            return Reply.Refuse(GardenFrameCode.TooPoor);

        account.Garden.AddFrame();
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
