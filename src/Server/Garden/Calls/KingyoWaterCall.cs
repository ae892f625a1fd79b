/*
 * Hands the request to Gardener.Care, which holds the rules and makes the changes, and reports the
 * cared-for plant with what changed.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Garden;

/// <summary>Cares for a plant.</summary>
public sealed class KingyoWaterCall(Gardener gardener, PlantReport report) : ICall
{
    public string Name => CallNames.KingyoWater;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { } plant)
            return Reply.Refuse(PlantCareCode.NotNow);

        var change = gardener.Care(account, plant, (CareItem)request.Int(ItemKey.Id), request.Time, request.Random);

        // None covers a withered, resting or tired plant as well as an unknown item or one the
        // player has run out of.
        return change == Gardener.Change.None
            ? Reply.Refuse(PlantCareCode.NotNow)
            : Reply.Done(new JsonObject { [ReplyKey.List] = new JsonArray(report.Write(plant, request.Time, change)) });
    }
}
