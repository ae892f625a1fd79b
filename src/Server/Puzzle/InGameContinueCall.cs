/*
 * Sells a continue for the running play at a fixed price, and answers with the new balances and a
 * renewed play key.
 */
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.Puzzle;

/// <summary>Sells a continue after a lost play.</summary>
public sealed class InGameContinueCall : ICall
{
    public string Name => CallNames.InGameContinue;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        // The key is checked first, so a request with an unknown one pays nothing.
        if (!account.Play.IsRunning(request.Text(StageKey.PlayKey)) || !account.Purse.Pay(StageRules.ContinuePrice))
            return Reply.Refuse(ContinueCode.NotPossible);

        account.Counters.Add(MissionGoal.Buy);
        var data = PlayerReport.Balances(account);
        data[StageKey.PlayKey] = account.Play.RenewKey();
        return Reply.Done(data);
    }
}
