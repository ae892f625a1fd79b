using Vivevu.Api;
using Vivevu.Events;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

/// <summary>Events, as the game calls them.</summary>
[NonParallelizable]
public class EventCallTests
{
    private const int Map = 1;
    private const int Market = 2;
    private const int Loop = 3;

    [Test]
    public void LapRoundTheMapIsCountedAndBeginsAnew()
    {
        using var evening = Evening.Begin();
        var id = Event(evening, Map).Int("id");
        UserData.ResetEventStageProgress();

        for (var stage = 1; stage <= 8; stage++)
        {
            UserData.UpdateStageProgress(stage, 2, id);
            UserData.UpdateStageHighScore(stage, 500, id);
            Clear(evening, Map, stage, new(id, 0, 0, 0, 0, 0, 1, 0));

            if (stage == 7)
                Assert.That(Levels(), Is.EqualTo(new[] { 2, 2, 2, 2, 2, 2, 2, -1 }));
        }

        Assert.That(Levels(), Has.All.EqualTo(-1));
        Assert.That(Record(evening, Map).Int("status1"), Is.EqualTo(1));
        Assert.That(evening.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetPresentList(evening.Host, end)).List("list"), Has.Count.EqualTo(1), "the lap's reward");

        IEnumerable<int> Levels() => Record(evening, Map).Records("stage_progress").Select(row => row.Int("clear_level"));
    }

    [Test]
    public void LoopPaysForBankedPointsOnce()
    {
        using var evening = Evening.Begin();
        var id = Event(evening, Loop).Int("id");
        Clear(evening, Loop, 1, new(id, 0, 0, 0, 0, 4000, 1, 0));
        var record = Record(evening, Loop);
        Assert.That((record.Int("status1"), record.Int("status3"), record.Int("status5")), Is.EqualTo((1, 4000, 1)));

        Assert.That(Claim(1), Is.EqualTo(1), "not banked yet");
        evening.Play(StaticAPI.IEUpdateClearLoopData(evening.Host, id, 1, 4000, 0, 1, 1));
        Assert.That((Claim(1), Claim(1), Claim(3)), Is.EqualTo((0, 0, 1)));
        Assert.That(evening.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetPresentList(evening.Host, end)).List("list"), Has.Count.EqualTo(1));

        int Claim(int reward) => evening.Play<int>(end => StaticAPI.IEGetClearLoopReward(evening.Host, id, reward, end));
    }

    [Test]
    public void MarketTakesWhatWasLostThere()
    {
        using var evening = Evening.Begin();
        var id = Event(evening, Market).Int("id");
        var offer = evening.Play<List<object?>>(end => StaticAPI.IEGetExchangeList(evening.Host, end)).OfType<Dictionary<string, object?>>()
            .First(row => row.Int("item_amount2") == 0 && row.Int("item_amount3") == 0);
        Assert.That(Exchange(1), Is.EqualTo(1), "nothing found yet");

        while (ItemResources.instance!.GetItemNum(ItemResources.Type.Event, 1) < offer.Int("item_amount1"))
        {
            Clear(evening, Market, 30, new(id, 0, 0, 0, 0, 0, 0, 0));
            evening.Play(StaticAPI.IEGetItemList(evening.Host));
        }

        Assert.That(Exchange(1), Is.Zero);
        Assert.That(Exchange(1000), Is.EqualTo(3), "more than there is");

        int Exchange(int times) => evening.Play<int>(end => StaticAPI.IEExchange(evening.Host, offer.Int("id"), times, end));
    }

    [Test]
    public void PrologueIsSeenOnceInEachRun()
    {
        using var evening = Evening.Begin();
        var row = Event(evening, Map);
        evening.Play(StaticAPI.IEEndEventPrologue(evening.Host, row.Int("id")));
        Assert.That(Seen(), Is.EqualTo(1));

        evening.Town.Clock.Time = DateTimeOffset.FromUnixTimeSeconds(row.Long("end") + 1);
        Assert.That(Seen(), Is.Zero);

        int Seen() => evening.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetEventList(evening.Host, end)).List("list_prologue").Count;
    }

    private static Dictionary<string, object?> Event(Evening evening, int type)
        => evening.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetEventList(evening.Host, end)).Records("list").Single(row => row.Int("type") == type);

    private static Dictionary<string, object?> Record(Evening evening, int type) => Event(evening, type).Records("clear_list").Single();

    private static void Clear(Evening evening, int mode, int stage, EventResources.ClearData record)
    {
        PlaySession.Stage = new PlayedStage(UnitResources.instance!.getUserLikeUnitData()!);
        evening.Play<bool>(end => StaticAPI.IEPazzleStart(evening.Host, mode, end));
        Assert.That(evening.Play<PazzleResult>(end => StaticAPI.IEPazzleClear(evening.Host, mode, stage, 2, 500, record, end)).IsSuccess);
    }
}
