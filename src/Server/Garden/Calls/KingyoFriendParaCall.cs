/*
 * Lets a player visit a friend whose garden is either simulated or belongs to a stored account.
 * The checks run first: friendship, one visit a day, and a living plant to see. Then a stored host
 * is told who came, the visitor gets a gift, and the visit is logged.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;
using Vivevu.Server.Items;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Visits a friend's garden, each once a day. Visitor and host both get a small gift.</summary>
public sealed class KingyoFriendParaCall(SimulatedGardens simulated, Friendships friendships, PlantReport report, Rewards rewards) : ICall
{
    private const int CoinChance = 25;

    private static readonly Reward coins = new(PresentType.CurrencyGame, 0, 100);

    public string Name => CallNames.KingyoFriendPara;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var id = request.Long(GardenKey.FriendUser);

        if (!account.Friends.Friends.ContainsKey(id) || friendships.Find(id, request) is not { } friend)
            return Reply.Refuse(GardenVisitCode.Over);

        // Visited holds the day of the last visit; a friend never visited counts as day 0.
        if (account.Garden.Visited.GetValueOrDefault(id) >= request.Time.Day)
            return Reply.Refuse(GardenVisitCode.TodayAlready);

        var shown = simulated.PlantOf(id, account.CreatedAt, request.Now);
        var host = shown is null ? request.Accounts.Find(id) : null;
        var plants = host?.Garden.Plants ?? [shown!];

        // One living plant is enough. A refusal here comes before the day is marked, so the visit
        // can be tried again today.
        if (!plants.Exists(plant => Gardener.StateOf(plant, request.Now) == Gardener.State.Alive))
            return Reply.Refuse(GardenVisitCode.OnlyWithered);

        if (host is not null)
        {
            host.Garden.Welcome(account.Id, account.Profile.Name, request.Now);
            // The host isn't the account that makes the request, so the change is saved here.
            request.Accounts.Save(host);
        }

        // Rolls of 0 to 24 give the coins, 25 to 99 one treat.
        var gift = request.Random.Next(100) < CoinChance ? coins : GardenGift.Treat(request.Random, 1);
        rewards.Give(account, gift, request.Time, place: Place.Goldfish);
        account.Garden.Visited[id] = request.Time.Day;
        PlantGarden.Log(account.Garden.Visits, friend.Name, request.Now);
        account.Counters.Add(MissionGoal.VisitGarden);

        return Reply.Done(new JsonObject
        {
            [ReplyKey.List] = report.Write(plants, request.Time),
            [GardenKey.Items] = new JsonArray(GardenGift.Write(gift)),
        });
    }
}
