/*
 * Plays the event calls of StaticAPI against a test server and checks both the replies and what
 * the client keeps of them. Event fetches the list and picks the one event of a type, Record takes
 * that event's single clear_list row, and Clear plays a stage from start to finish. Both getters
 * ask the server again on each call, so an assertion sees the state of that moment. The tests
 * share static state such as PlaySession.Stage, UserData and ItemResources, so they must not run
 * side by side.
 */
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Api;

/// <summary>Events, as the game calls them.</summary>
[NonParallelizable]
public class EventCallTests
{
    /// <summary>
    /// These three values are matched against the type of an event row, and Clear also passes them
    /// on as the mode of the puzzle calls.
    /// </summary>
    private const int Map = 1;
    private const int DropExchange = 2;
    private const int Loop = 3;

    /// <summary>
    /// Clears the eight stages of one lap and checks that the last clear counts the lap, empties
    /// the progress and leaves one present.
    /// </summary>
    [Test]
    public void LapRoundTheMapIsCountedAndBeginsAnew()
    {
        using var client = TestClient.Begin();
        var id = Event(client, Map).Int("id");
        UserData.ResetEventStageProgress();

        for (var stage = 1; stage <= 8; stage++)
        {
            UserData.UpdateStageProgress(stage, 2, id);
            UserData.UpdateStageHighScore(stage, 500, id);
            Clear(client, Map, stage, new(id, 0, 0, 0, 0, 0, 1, 0));

            // The game claims level 2 for each stage, yet the server answers 1. Stage 8 is still
            // -1 here. This must be checked at stage 7, since the eighth clear sets the whole row
            // back to -1.
            if (stage == 7)
                Assert.That(Levels(), Is.EqualTo(new[] { 1, 1, 1, 1, 1, 1, 1, -1 }), "by the score, not by what the game says");
        }

        Assert.That(Levels(), Has.All.EqualTo(-1));
        Assert.That(Record(client, Map).Int("status1"), Is.EqualTo(1));
        Assert.That(
            client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetPresentList(client.Host, end)).List("list"),
            Has.Count.EqualTo(1),
            "the lap's reward");

        IEnumerable<int> Levels() => Record(client, Map).Records("stage_progress").Select(row => row.Int("clear_level"));
    }

    /// <summary>
    /// The record claims 999,999 points, but status3 must hold 4321, the score of PlayedStage.
    /// </summary>
    [Test]
    public void LoopPaysForBankedPointsOnce()
    {
        using var client = TestClient.Begin();
        var id = Event(client, Loop).Int("id");
        Clear(client, Loop, 1, new(id, 0, 0, 0, 0, 999_999, 1, 0));
        var record = Record(client, Loop);
        Assert.That((record.Int("status1"), record.Int("status3"), record.Int("status5")), Is.EqualTo((1, 4321, 1)), "by the score");

        // Reward 1 is refused with code 1 until IEUpdateClearLoopData has banked the points.
        Assert.That(Claim(1), Is.EqualTo(1), "not banked yet");
        client.Play(StaticAPI.IEUpdateClearLoopData(client.Host, id, 1, 4321, 0, 1, 1));
        // Claiming reward 1 a second time also answers 0, so the code alone does not prove a
        // single payment. The present list below does, with its one entry. Reward 3 is still out
        // of reach and answers 1.
        Assert.That((Claim(1), Claim(1), Claim(3)), Is.EqualTo((0, 0, 1)));
        Assert.That(
            client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetPresentList(client.Host, end)).List("list"),
            Has.Count.EqualTo(1));

        int Claim(int reward) => (int)client.Play<ClearLoopRewardCode>(end => StaticAPI.IEGetClearLoopReward(client.Host, id, reward, end));
    }

    [Test]
    public void LoopStateCanBeReadButNoRecordWritten()
    {
        using var client = TestClient.Begin();
        // Must be in the world before the calls below, as the loop data and its rewards are read
        // from this object.
        var events = client.World.Root.Add(new EventResources());
        var (map, loop) = (Event(client, Map).Int("id"), Event(client, Loop).Int("id"));
        // Written straight into the account, so the test knows which state the client has to read
        // back.
        client.Server.Running.Accounts.Change(UserData.user_id, account => account.Events.For(loop, run: 0).Status = [2, 9000, 50, 2, 7]);

        // Both updates try to write a record. Afterwards the map's status1 is still 0, and the
        // loop still has 9000 points rather than 750,000.
        client.Play(StaticAPI.IEUpdateEventClearList(client.Host, map, 30, 0, 0, 0, 0));
        client.Play(StaticAPI.IEUpdateEventClearList(client.Host, loop, 10, 750_000, 0, 1, 99));
        client.Play(StaticAPI.IEGetClearLoopData(client.Host, loop));

        Assert.That(Record(client, Map).Int("status1"), Is.Zero);
        Assert.That(events.clearloop, Is.EqualTo(new EventResources.ClearLoopData(loop, 9000, 2, 7)));
        Assert.That(events.clearloopreward[1], Is.EqualTo(new EventResources.ClearLoopRewardData(1, 3000, 0, 0, 500, get_flag: 1)));
        Assert.That(events.clearloopreward[2].get_flag, Is.Zero);
    }

    [Test]
    public void ExchangeTakesItsPriceAndGivesItsReward()
    {
        using var client = TestClient.Begin();
        var id = Event(client, DropExchange).Int("id");
        // Picks an offer with a single price that pays a unit item. With a second or third price,
        // collecting event item 1 in the loop below would not be enough.
        var offer = client.Play<List<object?>?>(end => StaticAPI.IEGetExchangeList(client.Host, end))!.OfType<Dictionary<string, object?>>()
            .First(row =>
                row.Int("item_type") == (int)PresentType.ItemUnit && row.Int("item_amount2") == 0 && row.Int("item_amount3") == 0);
        Assert.That(Exchange(1), Is.EqualTo(1), "nothing found yet");

        // The condition looks at the client's own item counts, so the item list is fetched after
        // each clear. Without that the loop would not notice what was found.
        while (ItemResources.instance!.GetItemNum(ItemResources.Type.Event, 1) < offer.Int("item_amount1"))
        {
            Clear(client, DropExchange, 30, new(id, 0, 0, 0, 0, 0, 0, 0));
            client.Play(StaticAPI.IEGetItemList(client.Host));
        }

        var (found, rewards) = Owned();
        Assert.That(Exchange(1), Is.Zero);
        Assert.That(Exchange(1000), Is.EqualTo(3), "more than there is");
        // Compares with the counts from before both exchanges: one price gone and one reward more.
        // The refused order of 1000 must therefore have changed nothing.
        Assert.That(Owned(), Is.EqualTo((found - offer.Int("item_amount1"), rewards + 1)));

        (int Found, int Rewards) Owned()
        {
            client.Play(StaticAPI.IEGetItemList(client.Host));
            var items = ItemResources.instance!;
            return (items.GetItemNum(ItemResources.Type.Event, 1), items.GetItemNum(ItemResources.Type.Unit, offer.Int("item_id")));
        }

        int Exchange(int times)
            => (int)client.Play<EventExchangeCode>(end => StaticAPI.IEExchange(client.Host, offer.Int("id"), times, end));
    }

    [Test]
    public void PrologueThatWasSeenIsNotToldInALaterRun()
    {
        using var client = TestClient.Begin();
        client.World.Root.Add(new EventResources());
        var row = Event(client, Map);
        Assert.That(Seen(), Is.Zero);

        client.Play(StaticAPI.IEEndEventPrologue(client.Host, EventType.MiniMap));
        Assert.That(Seen(), Is.EqualTo(1));

        // One second past the end of the event, so the list is asked for in a later run. The seen
        // prologue must still be in it.
        client.Server.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(row.Long("end") + 1);
        Assert.That(Seen(), Is.EqualTo(1));

        int Seen()
            => client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetEventList(client.Host, end)).List("list_prologue").Count;
    }

    /// <summary>
    /// Single throws if no event of the type is running or if there are several, so a test stops
    /// here instead of using the wrong event.
    /// </summary>
    private static Dictionary<string, object?> Event(TestClient client, int type)
        => client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetEventList(client.Host, end))
            .Records("list").Single(row => row.Int("type") == type);

    private static Dictionary<string, object?> Record(TestClient client, int type) => Event(client, type).Records("clear_list").Single();

    private static void Clear(TestClient client, int mode, int stage, EventResources.ClearData record)
    {
        // Has to be set before the clear, because the score that counts, 4321, comes from this
        // stage. The level 2 and score 500 passed below are only the game's claim.
        PlaySession.Stage = new PlayedStage(UnitResources.instance!.getUserLikeUnitData()!);
        client.Server.Running.Accounts.Change(UserData.user_id, account => account.Play.PaidStarts++);
        client.Play<bool>(end => StaticAPI.IEPazzleStart(client.Host, mode, stage, end));
        Assert.That(client.Play<PazzleResult>(end => StaticAPI.IEPazzleClear(client.Host, mode, stage, 2, 500, record, end)).IsSuccess);
    }
}
