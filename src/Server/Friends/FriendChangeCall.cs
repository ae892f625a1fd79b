using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Asks somebody to be a friend, answers a request, or ends what was.</summary>
public sealed class FriendChangeCall(Acquaintances acquaintances) : ICall
{
    private const int Apply = 0;
    private const int Approve = 3;

    public string Name => CallNames.FriendChange;

    public Reply Answer(Request request)
    {
        var (account, id) = (request.Account, request.Long(FriendKey.Id));
        acquaintances.Settle(account, request.Now);

        if (acquaintances.Find(id, request) is null)
            throw new BadRequestException("Nobody has this id.", 404);

        var answer = request.Int(FriendKey.Type) switch
        {
            Apply => acquaintances.Ask(account, id, request),
            Approve => acquaintances.Approve(account, id, request),
            _ => acquaintances.Part(account, id, request),
        };

        return new Reply((int)answer);
    }
}
