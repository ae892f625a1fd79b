using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.MixingShop;

/// <summary>Sells the third mixing slot.</summary>
public sealed class GokuItemPreFrameAddCall : ICall
{
    public string Name => CallNames.GokuItemPreFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Mixing.Count >= MixingRules.MostPots)
            return Reply.Refuse(PotBuyCode.AtLimit);

        if (!account.Purse.Pay(MixingRules.PotPrice))
            return Reply.Refuse(PotBuyCode.TooPoor);

        account.Mixing.BoughtPots++;
        account.Counters.Add(MissionGoal.Buy);

        // The reply leaves out the number of slots: the game adds the new one itself.
        return Reply.Done(PlayerReport.Balances(account));
    }
}
