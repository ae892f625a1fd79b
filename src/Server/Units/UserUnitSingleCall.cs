/*
 * Finds one unit by its owner and writes it as a list. Simulated players are looked up first, then
 * the requesting player, then the other accounts. An unknown owner or unit gives an empty list and
 * not a refusal.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;
using Vivevu.Server.Player;

namespace Vivevu.Server.Units;

/// <summary>Shows one unit, the player's own or the one that another player shows.</summary>
public sealed class UserUnitSingleCall(UnitReport report, SimulatedPlayers simulated) : ICall
{
    public string Name => CallNames.UserUnitSingle;

    public Reply Answer(Request request)
    {
        var owner = request.Long(PlayerKey.UserId);
        var id = request.Long(UnitKey.UniqueId);

        // A simulated player shows its one unit whatever id was asked for, and the report gets an
        // account made here that has only the owner's id set.
        if (simulated.Find(owner, request.Account.CreatedAt, request.Now) is { } other)
            return Tell(new Account { Id = owner }, other.Unit);

        var account = owner == request.Account.Id ? request.Account : request.Accounts.Find(owner);
        return Tell(account, account?.Units.Find(id));
    }

    private Reply Tell(Account? owner, OwnedUnit? unit)
        => Reply.Done(new JsonObject { [ReplyKey.List] = owner is null || unit is null ? [] : report.Write(owner, [unit]) });
}
