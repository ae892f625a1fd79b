using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;

namespace Vivevu.Server.Garden;

/// <summary>Lists the player's plants, and reports new visitors once.</summary>
public sealed class KingyoStatusCall(PlantReport report, SimulatedGardens simulated, Rewards rewards) : ICall
{
    private const int MostTreats = 5;

    public string Name => CallNames.KingyoStatus;

    public Reply Answer(Request request) => (GardenStatusMode)request.Int(GardenKey.Mode) switch
    {
        GardenStatusMode.OwnPlants
            => Reply.Done(new JsonObject { [ReplyKey.List] = report.Write(request.Account.Garden.Plants, request.Time) }),

        // A visit gives its reward at once, so none is ever left open.
        GardenStatusMode.OpenVisit => Reply.Refuse(GardenStatusCode.NoVisit),
        _ => TellVisitors(request),
    };

    private Reply TellVisitors(Request request)
    {
        var garden = request.Account.Garden;
        simulated.SettleVisits(request.Account, request.Now);
        var visitors = garden.Guests.Count;

        if (visitors == 0)
            return Reply.Refuse(GardenStatusCode.NobodyCame);

        // The game shows one gift, so all visitors bring the same treat.
        var gift = GardenGift.Treat(request.Random, Math.Min(visitors, MostTreats));
        rewards.Give(request.Account, gift, request.Time, place: Place.Goldfish);
        garden.Guests.Clear();

        return Reply.Done(new JsonObject
        {
            [GardenKey.Visitors] = visitors,
            [GardenKey.Items] = new JsonArray(GardenGift.Write(gift)),
        });
    }
}
