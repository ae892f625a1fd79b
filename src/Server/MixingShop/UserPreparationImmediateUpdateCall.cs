using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.MixingShop;

/// <summary>Finishes a mix at once for premium currency, and collects it.</summary>
public sealed class UserPreparationImmediateUpdateCall(Mixer mixer) : ICall
{
    public string Name => CallNames.UserPreparationImmediateUpdate;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var place = request.Int(MixingKey.Slot);

        if (!account.Mixing.Has(place) || account.Mixing[place] is not { Recipe: not 0 } pot)
            return Reply.Refuse(MixFinishCode.Unknown);

        if (pot.End <= request.Now)
            return Reply.Refuse(MixFinishCode.DoneAlready);

        if (!account.Purse.Pay(MixingRules.FinishPrice(pot.End - request.Now)))
            return Reply.Refuse(MixFinishCode.TooPoor);

        account.Mixing[place] = pot with { End = request.Now };
        mixer.Collect(account, place, request.Time);
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
