using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.App;

/// <summary>Sends the credentials of the account that was transferred to this device.</summary>
public sealed class ReInitCall : ICall
{
    public string Name => CallNames.ReInit;

    public bool IsOpen => true;

    public Reply Answer(Request request)
        => request.Accounts.FindByDevice(request.Text(StartKey.DeviceId)) is { } account
            ? Identity.Tell(account)
            : throw new BadRequestException("Nobody was moved to this device.", 404);
}
