/*
 * Answers by the mode in the request: the player's own plants, a fixed refusal, or, for other
 * values, the visitors since the last report. The visitors are not stored beforehand but worked
 * out from friend ids and day numbers, then logged in the garden. Each report moves ReportedDay
 * forward, so the same days are not rewarded twice.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Friends;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Garden;

/// <summary>Lists the player's plants, and reports new visitors once.</summary>
public sealed class KingyoStatusCall(PlantReport report, SimulatedPlayers simulated, Rewards rewards) : ICall
{
    private const int OwnPlants = 0;
    private const int OpenVisit = 1;

    // Each friend visits every few days and leaves some 甘酒.
    private const int DaysBetweenVisits = 3;
    private static readonly Reward thanks = new(PresentType.ItemGoldfishBuild, 2, 1);

    public string Name => CallNames.KingyoStatus;

    public Reply Answer(Request request) => request.Int(GardenKey.Mode) switch
    {
        OwnPlants => Reply.Done(new JsonObject { [ReplyKey.List] = report.Write(request.Account.Garden.Plants, request.Time) }),

        // A visit gives its reward at once, so none is ever left open.
        OpenVisit => Reply.Refuse(GardenStatusCode.NoVisit),
        _ => TellVisitors(request),
    };

    private Reply TellVisitors(Request request)
    {
        var account = request.Account;
        var names = Visitors(account, request.Time);

        if (names.Count == 0)
            return Reply.Refuse(GardenStatusCode.NobodyCame);

        // One gift record covers all visitors, its number being their count: three names give 3 of
        // the item.
        var gift = thanks with { ItemNum = names.Count };
        rewards.Give(account, gift, request.Time);

        return Reply.Done(new JsonObject
        {
            [GardenKey.Visitors] = names.Count,
            [GardenKey.Items] = new JsonArray(GardenGift.Write(gift)),
        });
    }

    private List<string> Visitors(Account account, ServerTime time)
    {
        var garden = account.Garden;
        // Looks back three days at most. With ReportedDay 10 and today 20, since is 17 and days 18
        // to 20 are tested. A second call today finds since equal to today, so no day is left.
        var since = Math.Max(garden.ReportedDay, time.Day - DaysBetweenVisits);
        garden.ReportedDay = time.Day;

        // One of any three days in a row passes the test, so a friend is named at most once per
        // call; friend 4 comes on days 2, 5 and 8. Math.Max keeps Range from getting a negative
        // count, and OfType drops friends for whom no simulated player is found.
        List<string> names =
        [
            .. account.Friends.Friends.Keys
                .Where(friend => Enumerable.Range(since + 1, Math.Max(0, time.Day - since)).Any(day => (day + friend) % DaysBetweenVisits == 0))
                .Select(friend => simulated.Find(friend, account.CreatedAt, time.Seconds)?.Name)
                .OfType<string>(),
        ];

        foreach (var name in names)
            PlantGarden.Log(garden.Visitors, name, time.Seconds);

        return names;
    }
}
