using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;

namespace Vivevu.Server.Units;

/// <summary>Shows one unit, the player's own or the one that another player shows.</summary>
public sealed class UserUnitSingleCall(UnitReport report, Neighbourhood neighbours) : ICall
{
    public string Name => CallNames.UserUnitSingle;

    public Reply Answer(Request request)
    {
        var owner = request.Long(PlayerKey.UserId);
        var unit = Find(request, owner, request.Long(UnitKey.UniqueId));
        return Reply.Done(new JsonObject { [ReplyKey.List] = report.Write(owner, unit is null ? [] : [unit]) });
    }

    private OwnedUnit? Find(Request request, long owner, long id)
    {
        if (owner == request.Account.Id)
            return request.Account.Units.Find(id);

        return neighbours.Find(owner, request.Account.BornAt, request.Now)?.Unit ?? request.Accounts.Find(owner)?.Units.Find(id);
    }
}
