using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.App;

/// <summary>The credentials that the game keeps and sends with each call.</summary>
public static class Identity
{
    public static Reply Tell(Account account, string device) => Reply.Done(new JsonObject
    {
        [StartKey.User] = new JsonObject { [PlayerKey.UserId] = account.Id },
        [StartKey.UserKey] = account.Credentials.KeyFor(device),
    });
}
