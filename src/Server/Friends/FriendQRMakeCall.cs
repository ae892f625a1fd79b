/*
 * Makes the code from a fixed prefix and the account id; FriendQRAddCall relies on the same
 * prefix.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Friends;

/// <summary>Gives the player's invite code.</summary>
public sealed class FriendQRMakeCall : ICall
{
    public const string Prefix = "vivevu-";

    public string Name => CallNames.FriendQRMake;

    /// <summary>
    /// D9 pads to nine digits, and longer ids keep all of theirs.
    /// </summary>
    public Reply Answer(Request request)
        => Reply.Done(new JsonObject { [FriendKey.Code] = Prefix + request.Account.Id.ToString("D9", CultureInfo.InvariantCulture) });
}
