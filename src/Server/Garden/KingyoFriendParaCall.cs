/*
 * Handles a visit to a friend's garden, refusing a second one on the same day and a garden without
 * a living plant. Otherwise it draws one of the gifts at random, gives it, and records the visit
 * by day and in the log. Both refusals come before the gift is drawn, so a refused visit does not
 * use up the day.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;
using Vivevu.Server.Items;
using Vivevu.Server.Missions;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Visits another player's garden, each once a day, and gives a small reward.</summary>
public sealed class KingyoFriendParaCall(GameTables tables, Friendships friendships, PlantReport report, Rewards rewards) : ICall
{
    private static readonly Reward[] gifts =
    [
        new(PresentType.CurrencyGame, 0, 100), new(PresentType.ItemGoldfishBuild, 2, 1), new(PresentType.ItemGoldfishBuild, 3, 1), new(PresentType.ItemGoldfishBuild, 4, 1),
    ];

    public string Name => CallNames.KingyoFriendPara;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var id = request.Long(GardenKey.FriendUser);

        if (account.Garden.Visited.GetValueOrDefault(id) == request.Time.Day)
            return Reply.Refuse(GardenVisitCode.TodayAlready);

        // An unknown friend, a missing or empty plant list and a garden with only empty or
        // withered frames all get the same refusal.
        if (friendships.Find(id, request) is not { } friend || PlantsOf(id, request) is not { Count: > 0 } plants
            || !plants.Exists(plant => Gardener.StateOf(plant, request.Now) == Gardener.State.Alive))
            return Reply.Refuse(GardenVisitCode.OnlyWithered);

        var gift = gifts[request.Random.Next(gifts.Length)];
        rewards.Give(account, gift, request.Time);
        account.Garden.Visited[id] = request.Time.Day;
        PlantGarden.Log(account.Garden.Visits, friend.Name, request.Now);
        account.Counters.Add(MissionGoal.VisitGarden);

        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = report.Write(plants, request.Time),
            [GardenKey.Items] = new JsonArray(GardenGift.Write(gift)),
        });
    }

    /// <summary>
    /// Ids in the simulated table come first and get a temporary plant built from their row; other
    /// ids give the account's own list, or null without an account.
    /// </summary>
    private List<Plant>? PlantsOf(long id, Request request)
    {
        if (!tables.SimulatedPlayers.TryGetValue(id, out var row))
            return request.Accounts.Find(id)?.Garden.Plants;

        var plant = new Plant { Id = 1 };
        // Sow sets size, breed and colour to 0, so it has to run before they are filled in.
        plant.Sow(request.Now);
        plant.Size = row.Plant.Size;
        plant.Breed = row.Plant.Improvement;
        plant.BodyColor = row.Plant.MutationColor;
        return [plant];
    }
}
