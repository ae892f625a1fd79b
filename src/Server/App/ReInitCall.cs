using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.App;

/// <summary>Sends the credentials of the account that was transferred to this device.</summary>
public sealed class ReInitCall : ICall
{
    public string Name => CallNames.ReInit;

    public bool IsOpen => true;

    public Reply Answer(Request request)
    {
        var device = request.Text(StartKey.DeviceId);
        request.Account = request.Accounts.FindByDevice(device) ?? throw new BadRequestException("Nobody was moved to this device.", 404);
        return Identity.Tell(request.Account, device);
    }
}
