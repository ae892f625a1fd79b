/*
 * Runs the client's calls for mixing, peaches, cards and friends against a real server and
 * compares what the client then holds with what the server should have decided. Each test begins
 * its own logged-in client, plays coroutine tasks to their end and reads the result from the value
 * handed over or from shared statics such as UserData, ItemResources and FriendData. Those statics
 * change only when a call's answer is read, so a change made directly on the server needs a list
 * call before the client can see it. Time passes only when a test moves the server's clock.
 */
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;

namespace Vivevu.Tests.Api;

/// <summary>Mixing shop, cards and friends, as the game calls them.</summary>
[NonParallelizable]
public class MixingAndFriendCallTests
{
    [Test]
    public void MixCooksUntilItsTimeAndIsCollectedOnce()
    {
        using var client = TestClient.Begin();
        // Taken straight from the account on the server, so the client's own list is stale until
        // the next IEGetItemList.
        client.Server.Change(client.Caller(), account => account.Items.Take(PresentType.ItemMaterial, 3, 4));
        client.Play(StaticAPI.IEGetItemList(client.Host));
        Assert.That(Start(), Is.Null, "no materials left");
        GatherMaterials(client);

        var end = Start();
        // The exact comparison works because the test's clock stands still between the call and
        // this line: 24 * 60 * 60 = 86400 seconds.
        Assert.That(end, Is.EqualTo(client.Server.Clock.GetUtcNow().ToUnixTimeSeconds() + 86400), "a hard peach takes a day");
        Assert.That(Collect(), Is.False);

        client.Server.Clock.Pass(TimeSpan.FromDays(1));
        // The tuple is evaluated from left to right, so the first call collects and the second
        // finds nothing left to collect.
        Assert.That((Collect(), Collect()), Is.EqualTo((true, false)));
        client.Play(StaticAPI.IEGetItemList(client.Host));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Pazzle, 8), Is.GreaterThanOrEqualTo(4));

        long? Start() => client.Play<long?>(done => StaticAPI.IEUpdateGokurakuPreps(client.Host, 2, 1, 1, done));
        bool Collect() => client.Play<bool>(done => StaticAPI.IEDeleteGokurakuPreps(client.Host, 1, done));
    }

    /// <summary>
    /// Ten minutes into the mix the haste still costs a full 3, which leaves 297. The extra frame
    /// then costs 60, so 297 - 60 = 237, and the count of bought frames becomes 1.
    /// </summary>
    [Test]
    public void HasteCostsThreeForEachHalfHour()
    {
        using var client = TestClient.Begin();
        client.Play<long?>(done => StaticAPI.IEUpdateGokurakuPreps(client.Host, 2, 1, 3, done));
        client.Server.Clock.Pass(TimeSpan.FromMinutes(10));

        Assert.That((int)client.Play<MixFinishCode>(done => StaticAPI.IEImmediateGokurakuPreps(client.Host, 1, done)), Is.Zero);
        Assert.That(UserData.currency_prime, Is.EqualTo(297));
        Assert.That(client.Play<bool>(done => StaticAPI.IEGokurakuPurchaseFrame(client.Host, done)));
        Assert.That((UserData.currency_prime, UserData.user_item_mix_num), Is.EqualTo((237, 1)));
        Assert.That(client.Play<List<object?>>(done => StaticAPI.IEGetGokurakuPreps(client.Host, done)), Has.Count.EqualTo(3));
        // This task hands over three values, more than Play<T> can return, so the check sits in
        // the callback.
        client.Play(
            StaticAPI.IEGokurakuRecipeList(client.Host, (list, _, hasMix) => Assert.That((list.Count, hasMix), Is.EqualTo((22, false)))));
    }

    [Test]
    public void PeachesRipenAndGrowAgain()
    {
        using var client = TestClient.Begin();
        Assert.That(Peaches(), Has.Count.EqualTo(8));
        client.Server.Clock.Pass(TimeSpan.FromHours(30));
        var ripe = Peaches()[0];
        Assert.That(ripe.Int("now"), Is.EqualTo(3));

        // The same peach is picked twice. The first pick sets it back to stage 1, so the second
        // finds it unripe and must add nothing: 3 + 1 = 4, not 5.
        client.Play(StaticAPI.IEPeachUpdate(client.Host, ripe.Long("id")));
        client.Play(StaticAPI.IEPeachUpdate(client.Host, ripe.Long("id")));
        client.Play(StaticAPI.IEGetItemList(client.Host));

        Assert.That(
            ItemResources.instance!.GetItems(ItemResources.Type.Peach).Sum(peach => peach.num),
            Is.EqualTo(4),
            "three from the start and one more");
        Assert.That(Peaches()[0].Int("now"), Is.EqualTo(1));

        // Asks the server anew at each use, so the stage reflects the clock and the picks made so
        // far.
        List<Dictionary<string, object?>> Peaches()
            => [.. client.Play<List<object?>>(done => StaticAPI.IEGetPeachList(client.Host, done)).OfType<Dictionary<string, object?>>()];
    }

    [Test]
    public void IncompleteSetOfCardsStays()
    {
        using var client = TestClient.Begin();

        Assert.That(client.Play<List<object?>>(done => StaticAPI.IEGetHanafudaList(client.Host, done)), Has.Count.EqualTo(20));
        // A refused exchange hands over null and also tells the player why; comparing the whole
        // list of messages shows that nothing else was told.
        Assert.That(client.Play<List<object?>?>(done => StaticAPI.IEExchangeHanafuda(client.Host, 101, done)), Is.Null);
        Assert.That(client.Dialogs.Told, Is.EqualTo(new[] { "交換できるアイテムがありませんでした。" }));
    }

    [Test]
    public void TwoPlayersBecomeFriendsByCode()
    {
        using var client = TestClient.Begin();
        // The second player speaks to the same server without the game's client, because the
        // client's managers exist only once.
        using var other = Vivevu.Tests.Server.Caller.Begin(client.Server, "other");
        var code = (string)other.Data("FriendQRMake")["key_code"]!;
        Assert.That(client.Play<string>(done => StaticAPI.IECreateMyQRCode(client.Host, done)), Is.Not.EqualTo(code));

        Assert.That((int)client.Play<FriendChangeCode>(done => StaticAPI.IEFriendToQRCode(client.Host, code, done)), Is.Zero);
        // The asked player answers, so friend_id is the client's player here. Without this step
        // the relation would stay a mere request.
        Assert.That(other.Code("FriendChange", new() { ["friend_id"] = UserData.user_id, ["type"] = 3 }), Is.Zero);

        client.Play(StaticAPI.IEGetFriendList(client.Host, FriendData.FriendsType.UNKNOWN, other.Id));
        Assert.That(FriendData.friend_status, Is.EqualTo(FriendData.FriendsType.NOWFRIEND));
    }

    [Test]
    public void OfAnotherPlayersUnitsOnlyThePartnerIsShown()
    {
        using var client = TestClient.Begin();
        using var other = Vivevu.Tests.Server.Caller.Begin(client.Server, "other");
        var units = client.Server.Read(other).Units;

        // Asks for the first sub unit of the other's party but must get the partner, so the server
        // decides what is shown, whatever unit is named.
        var shown = client.Play<int>(end => StaticAPI.IEGetFriendUnit(client.Host, other.Id, units.Party.FirstSub, end));

        Assert.That(shown, Is.EqualTo(units.FindPartner()!.Kind));
    }

    // Early stages drop what the first recipes need.
    private static void GatherMaterials(TestClient client)
    {
        using var player = client.Caller();

        // The condition reads the client's list, so the refresh at the end of each round is what
        // lets the loop end. Each round is admitted first and then cleared, until at least 3
        // pieces are there.
        while (ItemResources.instance!.GetItemNum(ItemResources.Type.Material, 3) < 3)
        {
            client.Server.Running.Accounts.Admit(player.Id, 1);
            player.ClearStage(1);
            client.Play(StaticAPI.IEGetItemList(client.Host));
        }
    }
}
