/*
 * Sells the end of a plant's rest, priced by the time that is left, and replies with the new
 * balances and the whole list of plants.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;

namespace Vivevu.Server.Garden;

/// <summary>Ends a plant's rest for premium currency: one for each half hour begun.</summary>
public sealed class KingyoTimeBuyCall(PlantReport report) : ICall
{
    public string Name => CallNames.KingyoTimeBuy;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        // A plant that has had all its care for today is refused too: even without its rest it
        // couldn't take care before tomorrow.
        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { } plant
            || plant.RestsUntil <= request.Now
            || Gardener.IsTired(plant, request.Time.Day))
            return Reply.Refuse(EndRestCode.NotResting);

        if (!account.Purse.Pay(GardenRules.EndRestPrice(plant.RestsUntil - request.Now)))
            return Reply.Refuse(EndRestCode.TooPoor);

        // TakesCare accepts a plant from the very second of RestsUntil, so now is early enough.
        plant.RestsUntil = request.Now;
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Join(PlayerReport.Balances(account), new JsonObject
        {
            [ReplyKey.List] = report.Write(account.Garden.Plants, request.Time),
        }));
    }
}
