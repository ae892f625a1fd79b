/*
 * Plays the garden calls of StaticAPI and checks growth, contests, neglect, purchases and visits.
 * Time passes only where a test moves the server's clock, which decides when a plant rests, droops
 * or withers. Care waters plant 1 and returns data and code together, and Plant fetches the first
 * plant afresh. Some states are written straight into the server's accounts to skip long play. The
 * results also land in static places such as UserData and KingyoLogData, so the tests must not run
 * in parallel.
 */
using Vivevu.Api;
using Vivevu.Garden;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Api;

/// <summary>The garden, as the game calls it.</summary>
[NonParallelizable]
public class GardenCallTests
{
    private const int Water = 1;

    /// <summary>
    /// A first care makes the plant grow and then rest for 300, during which a second care answers
    /// 6. IEGoldFishCooltimeEnd ends the rest for a price, and care works again without the clock
    /// having moved.
    /// </summary>
    [Test]
    public void CareLetsAPlantGrowAndRest()
    {
        using var client = TestClient.Begin();
        var plant = Care(client).Data!.Records("list").Single();
        Assert.That(plant.Int("size"), Is.GreaterThan(0));
        Assert.That(plant.Long("item_interval"), Is.EqualTo(300));
        Assert.That(Care(client).Code, Is.EqualTo(6), "it rests");

        Assert.That(client.Play<List<object?>?>(done => StaticAPI.IEGoldFishCooltimeEnd(client.Host, 1, 3, done)), Has.Count.EqualTo(1));
        Assert.That(UserData.currency_prime, Is.EqualTo(299));
        Assert.That(Care(client).Code, Is.Zero);
    }

    [Test]
    public void GrownPlantGoesToTheContestAndAFryComes()
    {
        using var client = TestClient.Begin();
        Assert.That(
            client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishContest(client.Host, 1, done)), Is.Null, "too small");

        // Three hours are longer than the rest after a care and far shorter than the days that
        // make a plant droop. Without the wait each further care would answer 6, and the loop
        // would not end.
        while (Plant(client).Int("size") < 1000)
        {
            client.Server.Clock.Pass(TimeSpan.FromHours(3));
            Care(client);
        }

        var pages = client.Play<List<object?>>(done => StaticAPI.IEGoldfishZukan(client.Host, done)).OfType<Dictionary<string, object?>>();
        // The pages mix values of several types. The pattern matches only an int of 2, so other
        // values are passed over without a cast.
        Assert.That(pages.SelectMany(page => page.Values).Count(state => state is 2), Is.EqualTo(1), "one new kind");

        var result = client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishContest(client.Host, 1, done))!;
        Assert.That(new[] { "sss", "ss", "s", "a", "b", "c", "d" }, Does.Contain(result.Text("rank")));
        // The contest takes the grown plant away, and a fry of size 0 stands in its place.
        Assert.That(Plant(client).Int("size"), Is.Zero);
    }

    [Test]
    public void ContestGivesOnlyCommonOrnaments()
    {
        using var client = TestClient.Begin();

        // The last eight are prizes of missions and events alone.
        var common = LoadedTables.Item.listDecorationItem.SkipLast(8).Select(item => item.id);

        for (var i = 0; i < 30; i++)
        {
            // Set anew in each round, because the contest leaves a plant of size 0, which would be
            // too small for the next one. Thirty rounds give a forbidden ornament thirty chances
            // to show up.
            client.Server.Running.Accounts.Change(UserData.user_id, account => account.Garden.Find(1)!.Size = 20_000);
            client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishContest(client.Host, 1, done));
        }

        var account = client.Server.Running.Accounts.Read(UserData.user_id);
        Assert.That(account.Items.Kinds[PresentType.ItemGoldfishDeco].Keys, Is.SubsetOf(common));
    }

    /// <summary>
    /// Follows one plant through neglect. Nine days before the first care do no harm; two days
    /// after that care it droops, and after four its status is 2 and care answers 6.
    /// IEGoldfishRecover brings the status back to 1.
    /// </summary>
    [Test]
    public void ForgottenPlantDroopsWithersAndCanBeSaved()
    {
        using var client = TestClient.Begin();
        client.Server.Clock.Pass(TimeSpan.FromDays(9));
        Assert.That(Care(client).Code, Is.Zero, "a fry sleeps until its first care");
        client.Server.Clock.Pass(TimeSpan.FromDays(2));
        Assert.That(Plant(client).Text("condition"), Is.EqualTo("ぐったり…"));
        client.Server.Clock.Pass(TimeSpan.FromDays(2));
        Assert.That(Plant(client).Int("status"), Is.EqualTo(2));
        Assert.That(Care(client).Code, Is.EqualTo(6));

        Assert.That(client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishRecover(client.Host, 0, 1, done)), Is.Not.Null);
        Assert.That((Plant(client).Int("status"), UserData.currency_prime), Is.EqualTo((1, 280)));
    }

    [Test]
    public void NewFrameWaitsForItsFry()
    {
        using var client = TestClient.Begin();

        Assert.That(client.Play<bool>(done => StaticAPI.IEAddGoldfishFrame(client.Host, done)));
        var fry = client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishBuy(client.Host, 1, 2, done));
        // Fetches the balances again, so that UserData shows what the frame and the fry have cost
        // together.
        client.Play(StaticAPI.IEGetUserData(client.Host));

        Assert.That(fry!.Int("status"), Is.EqualTo(1));
        Assert.That((UserData.currency_prime, UserData.currency_game), Is.EqualTo((240, 2500)));
        Assert.That(
            client.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishBuy(client.Host, 1, 2, done)),
            Is.Null,
            "the frame is taken");

        // The callback stands for success, so a flag that stays false shows that the ornament was
        // refused.
        var isSet = false;
        client.Play(StaticAPI.IEGoldfishOrnamentSet(client.Host, 1, 1, 1, () => isSet = true));
        Assert.That(isSet, Is.False, "the player has no decoration");
    }

    [Test]
    public void FriendsGardenCanBeVisitedOnceADay()
    {
        using var client = TestClient.Begin();
        var codes = new List<int>();
        client.Play(StaticAPI.IEGetGoldfishFriend(client.Host, 100204, (_, code) => codes.Add((int)code)));
        // Made on the server between two visits, so the first attempt is refused with 2 for want
        // of friendship and the next one succeeds.
        client.Server.Running.Accounts.Befriend(UserData.user_id, 100204);

        for (var i = 0; i < 2; i++)
            client.Play(StaticAPI.IEGetGoldfishFriend(client.Host, 100204, (_, code) => codes.Add((int)code)));

        client.Play(StaticAPI.IEGetGoldfishStatus(client.Host, GardenStatusMode.OpenVisit, (_, code) => codes.Add((int)code)));
        client.Play(StaticAPI.IEGetGoldfishStatus(client.Host, GardenStatusMode.NewVisitors, (_, code) => codes.Add((int)code)));
        client.Play(StaticAPI.IEGoldfishFriendCare(client.Host, 100204, codes.Add));
        // In order: not a friend yet, first visit, second visit on the same day, then the
        // OpenVisit status, the NewVisitors status and the care for the friend's garden.
        Assert.That(codes, Is.EqualTo(new[] { 2, 0, 4, 2, 1, 0 }));

        var logs = client.Play<Dictionary<string, object?>>(done => StaticAPI.IEGetGoldfishLogList(client.Host, done));
        // Three visits were tried, but only the one that succeeded is logged.
        Assert.That(logs.Records("to_visit_list").Single().Text("name"), Is.EqualTo("おでんの たまご"));
    }

    [Test]
    public void RealFriendSeesTheTruePlantAndLeavesOneGift()
    {
        using var client = TestClient.Begin();
        // Speaks for the client's own account, so the guest's visit shows up in this client's
        // garden.
        using var host = client.Caller();
        client.Server.Change(host, account => account.Garden.Plants[0].Size = 1234);
        using var guest = Caller.Begin(client.Server, "guest");
        // The name contains markup on purpose: it must come out of the visitor log unchanged.
        client.Server.Change(guest, account => (account.Profile.Name, account.Friends.Friends[host.Id]) = ("<b>客", 0));

        var visit = guest.Data("KingyoFriendPara", new() { ["friend_user_id"] = host.Id });
        Assert.That((int)visit["list"]![0]!["size"]!, Is.EqualTo(1234));

        List<long?> counts = [];

        for (var i = 0; i < 2; i++)
            client.Play(GardenStatus.IEGetVisitors(client.Host, visitors => counts.Add(visitors?.Count)));

        client.Play(StaticAPI.IEGetGoldfishLogList(client.Host, KingyoLogData.Set));
        // The first question reports one visitor and the second gets null, so the same visit is
        // not announced twice.
        Assert.That(counts, Is.EqualTo(new long?[] { 1, null }));
        Assert.That(KingyoLogData.visitList.Single().name, Is.EqualTo("<b>客"));
    }

    private static Dictionary<string, object?> Plant(TestClient client)
    {
        Dictionary<string, object?>? data = null;
        client.Play(StaticAPI.IEGetGoldfishStatus(client.Host, GardenStatusMode.OwnPlants, (found, _) => data = found));
        return data!.Records("list").First();
    }

    private static (Dictionary<string, object?>? Data, int Code) Care(TestClient client)
    {
        (Dictionary<string, object?>? Data, int Code) result = default;
        // The call answers through a callback with two values, which are caught here so that a
        // test can read either in one expression.
        client.Play(StaticAPI.IEGoldfishReinforce(client.Host, Water, 1, (data, code) => result = (data, (int)code)));
        return result;
    }
}
