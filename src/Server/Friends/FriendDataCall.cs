using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>One player's public profile and relation to the caller; the list is empty when nobody has the id.</summary>
public sealed class FriendDataCall(Friendships friendships, FriendListCall lists) : ICall
{
    public string Name => CallNames.FriendData;

    public Reply Answer(Request request)
    {
        var id = request.Long(FriendKey.Id);
        friendships.Settle(request);
        return lists.List(request, [id], request.Account.Friends.With(id));
    }
}
