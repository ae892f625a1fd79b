/*
 * Replies with the records of all units in the player's roster, which UnitReport writes in roster
 * order.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

public sealed class UserUnitCall(UnitReport report) : ICall
{
    public string Name => CallNames.UserUnit;

    public Reply Answer(Request request)
        => Reply.Done(new JsonObject { [ReplyKey.List] = report.Write(request.Account, request.Account.Units.List) });
}
