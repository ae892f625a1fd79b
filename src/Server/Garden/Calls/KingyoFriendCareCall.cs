using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Ends a visit that an older game left open. Visits give their reward at once, so nothing is due.</summary>
public sealed class KingyoFriendCareCall : ICall
{
    public string Name => CallNames.KingyoFriendCare;

    public Reply Answer(Request request) => Reply.Done();
}
