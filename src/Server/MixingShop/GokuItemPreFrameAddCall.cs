using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Missions;
using Vivevu.Server.Player;

namespace Vivevu.Server.MixingShop;

/// <summary>Sells the third pot.</summary>
public sealed class GokuItemPreFrameAddCall : ICall
{
    public const int Price = 60;

    private const int TooPoor = 1;
    private const int AtLimit = 2;

    public string Name => CallNames.GokuItemPreFrameAdd;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Mixing.Count >= MixingTable.AllPots)
            return Reply.Refuse(AtLimit);

        if (!account.Purse.Pay(Price))
            return Reply.Refuse(TooPoor);

        account.Mixing.BoughtPots++;
        account.Counters.Add(MissionGoal.Buy);

        // The number of pots stays out: the game counts the new one by itself.
        return Reply.Done(PlayerReport.Balances(account));
    }
}
