using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.MixingShop;

/// <summary>Begins a mix.</summary>
public sealed class UserPreparationUpdateCall(Mixer mixer) : ICall
{
    public string Name => CallNames.UserPreparationUpdate;

    public Reply Answer(Request request)
    {
        var pot = request.Int(MixingKey.Slot);

        return mixer.Start(request.Account, pot, request.Int(MixingKey.Recipe), request.Int(MixingKey.PeachLevel), request.Now)
            ? Reply.Done(new JsonObject { [MixingKey.End] = request.Account.Mixing[pot].End })
            : Reply.Refuse(MixStartCode.NotPossible);
    }
}
