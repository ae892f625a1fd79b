/*
 * Shows the garden's visits in both directions, after settling the simulated ones so that those
 * due by now are in the lists.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Lists the visits to the player's garden, and the player's own visits.</summary>
public sealed class KingyoLogListCall(SimulatedGardens simulated) : ICall
{
    public string Name => CallNames.KingyoLogList;

    public Reply Answer(Request request)
    {
        var garden = request.Account.Garden;
        simulated.SettleVisits(request.Account, request.Now);

        return Reply.Done(new JsonObject
        {
            [GardenKey.CareLog] = Write(garden.Visitors),
            [GardenKey.VisitLog] = Write(garden.Visitors),
            [GardenKey.ToVisitLog] = Write(garden.Visits),
        });
    }

    /// <summary>
    /// Builds new nodes on each call, because a JsonNode can have only one parent and the visitors
    /// go into the reply twice.
    /// </summary>
    private static JsonArray Write(IEnumerable<Visit> log)
        => new([.. log.Select(visit => new JsonObject { [GardenKey.LogName] = visit.Name, [GardenKey.LogTime] = visit.Time })]);
}
