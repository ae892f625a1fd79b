using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Sends, approves, denies or withdraws a friend request, or ends a friendship.</summary>
public sealed class FriendChangeCall(Friendships friendships) : ICall
{
    public string Name => CallNames.FriendChange;

    public Reply Answer(Request request)
    {
        var (account, id) = (request.Account, request.Long(FriendKey.Id));

        if (request.Has(PlayerKey.UserId) && request.Long(PlayerKey.UserId) != account.Id)
            throw new BadRequestException("Nobody speaks for another player.", 403);

        friendships.Settle(request);

        if (friendships.Find(id, request) is null)
            throw new BadRequestException("Nobody has this id.", 404);

        return Reply.With((FriendChange)request.Int(FriendKey.Type) switch
        {
            // Two who ask each other are friends at once, and the player must not read that a request is under way.
            FriendChange.Apply => friendships.Ask(account, id, request) is var code && account.Friends.With(id) == Relation.Friend
                ? FriendChangeCode.FriendsAlready
                : code,
            FriendChange.Approve => friendships.Approve(account, id, request),
            FriendChange.Release => friendships.End(Relation.Friend, account, id, request),
            FriendChange.Withdraw => friendships.End(Relation.Asked, account, id, request),
            FriendChange.Deny => friendships.End(Relation.Asking, account, id, request),
            _ => throw new BadRequestException("There is no such change."),
        });
    }
}
