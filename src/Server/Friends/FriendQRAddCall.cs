/*
 * Reads the id back out of a code made by FriendQRMakeCall and hands it to Friendships.Ask, whose
 * answer decides between done and refusal.
 */
using System.Globalization;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Sends a friend request to the owner of an invite code.</summary>
public sealed class FriendQRAddCall(Friendships friendships) : ICall
{
    public string Name => CallNames.FriendQRAdd;

    public Reply Answer(Request request)
    {
        var code = request.Text(FriendKey.Code);

        // NumberStyles.None takes digits only, so signs and spaces are refused, while padding
        // zeros are fine: "vivevu-000000042" gives 42.
        if (!code.StartsWith(FriendQRMakeCall.Prefix, StringComparison.Ordinal)
            || !long.TryParse(code.AsSpan(FriendQRMakeCall.Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            || friendships.Find(id, request) is null)
            return Reply.Refuse(FriendChangeCode.UnknownCode);

        var answer = friendships.Ask(request.Account, id, request);
        return answer == FriendChangeCode.Done ? Reply.Done() : Reply.Refuse(answer);
    }
}
