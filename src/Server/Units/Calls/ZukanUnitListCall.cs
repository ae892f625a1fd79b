using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Units;

/// <summary>Every kind of unit that the player ever had, for the encyclopedia.</summary>
public sealed class ZukanUnitListCall : ICall
{
    public string Name => CallNames.ZukanUnitList;

    public Reply Answer(Request request)
        => Reply.Done(new JsonObject { [GrowthKey.Kinds] = new JsonArray([.. request.Account.Units.Met.Select(kind => (JsonNode)kind)]) });
}
