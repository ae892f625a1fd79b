using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;
using Vivevu.Server.Player;

namespace Vivevu.Server.Units;

/// <summary>Shows one unit, the player's own or the one that another player shows.</summary>
public sealed class UserUnitSingleCall(UnitReport report, Friendships friendships) : ICall
{
    public string Name => CallNames.UserUnitSingle;

    public Reply Answer(Request request)
    {
        var owner = request.Long(PlayerKey.UserId);

        if (owner == request.Account.Id)
            return Tell(request.Account, request.Account.Units.Find(request.Long(UnitKey.UniqueId)));

        // Of another player only the partner is public, whichever unit is asked for.
        return Tell(request.Accounts.Find(owner) ?? new Account { Id = owner }, friendships.Find(owner, request)?.Unit);
    }

    private Reply Tell(Account owner, OwnedUnit? unit)
        => Reply.Done(new JsonObject { [ReplyKey.List] = unit is null ? [] : report.Write(owner, [unit]) });
}
