using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.MixingShop;

/// <summary>Collects a finished mix.</summary>
public sealed class UserPreparationDeleteCall(Mixer mixer) : ICall
{
    public string Name => CallNames.UserPreparationDelete;

    public Reply Answer(Request request)
        => mixer.Collect(request.Account, request.Int(MixingKey.Slot), request.Time)
            ? Reply.Done()
            : Reply.Refuse(MixCollectCode.NotDone);
}
