using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Searches for a player by id, as the list of friends does.</summary>
public sealed class FriendSearchCall(Friendships friendships, FriendListCall lists) : ICall
{
    public string Name => CallNames.FriendSearch;

    public Reply Answer(Request request)
    {
        friendships.Settle(request);
        return lists.Find(request, request.Long(FriendKey.Searched));
    }
}
