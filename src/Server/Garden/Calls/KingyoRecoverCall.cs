/*
 * Gives a withered plant one of two ends, chosen by the request's mode. Reviving takes premium
 * currency and keeps the plant; the other way gives compost and sows a seedling in the frame. Both
 * start from the same check that the plant has withered.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Revives a withered plant for premium currency, or exchanges it for compost and a seedling.</summary>
public sealed class KingyoRecoverCall(PlantReport report, Rewards rewards) : ICall
{
    private const int Revive = 0;

    public string Name => CallNames.KingyoRecover;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (account.Garden.Find(request.Long(GardenKey.Plant)) is not { } plant
            || Gardener.StateOf(plant, request.Now) != Gardener.State.Withered)
            return Reply.Refuse(ReviveCode.NotWithered);

        if (request.Int(GardenKey.Mode) != Revive)
        {
            // Whole division: a plant below the grown size gives 1 manure, one at exactly that
            // size 2. The size is read before Sow replaces the plant.
            var compost = new Reward(PresentType.ItemGoldfishBuild, (int)CareItem.Manure, 1 + (plant.Size / GardenRules.GrownSize));
            rewards.Give(account, compost, request.Time, place: Place.Goldfish);
            plant.Sow(request.Now);
            return Reply.Done(new JsonObject { [GardenKey.Items] = new JsonArray(GardenGift.Write(compost)) });
        }

        if (!account.Purse.Pay(GardenRules.RevivePrice))
            return Reply.Refuse(ReviveCode.TooPoor);

        // Withering is counted from CaredAt, so setting it to now makes the plant alive again.
        plant.CaredAt = request.Now;
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Join(PlayerReport.Balances(account), new JsonObject
        {
            [ReplyKey.List] = report.Write(account.Garden.Plants, request.Time),
        }));
    }
}
