using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Sends, approves, denies or withdraws a friend request, or ends a friendship.</summary>
public sealed class FriendChangeCall(Friendships friendships) : ICall
{
    private const int Apply = 0;
    private const int Approve = 3;

    public string Name => CallNames.FriendChange;

    public Reply Answer(Request request)
    {
        var (account, id) = (request.Account, request.Long(FriendKey.Id));
        friendships.Settle(account, request.Now);

        if (friendships.Find(id, request) is null)
            throw new BadRequestException("Nobody has this id.", 404);

        var answer = request.Int(FriendKey.Type) switch
        {
            Apply => friendships.Ask(account, id, request),
            Approve => friendships.Approve(account, id, request),
            _ => friendships.Remove(account, id, request),
        };

        return Reply.With(answer);
    }
}
