using Vivevu.Api;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

/// <summary>The garden, as the game calls it.</summary>
[NonParallelizable]
public class GardenCallTests
{
    private const int Water = 1;

    [Test]
    public void CareLetsAPlantGrowAndRest()
    {
        using var evening = Evening.Begin();
        var plant = Care(evening).Data!.Records("list").Single();
        Assert.That(plant.Int("size"), Is.GreaterThan(0));
        Assert.That(plant.Long("item_interval"), Is.EqualTo(3600));
        Assert.That(Care(evening).Code, Is.EqualTo(6), "it rests");

        Assert.That(evening.Play<List<object?>?>(done => StaticAPI.IEGoldFishCooltimeEnd(evening.Host, 1, 3, done)), Has.Count.EqualTo(1));
        Assert.That(UserData.currency_prime, Is.EqualTo(297));
        Assert.That(Care(evening).Code, Is.Zero);
    }

    [Test]
    public void GrownPlantGoesToTheContestAndAFryComes()
    {
        using var evening = Evening.Begin();
        Assert.That(evening.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishContest(evening.Host, 1, done)), Is.Null, "too small");

        while (Plant(evening).Int("size") < 1000)
        {
            evening.Town.Clock.Pass(TimeSpan.FromHours(3));
            Care(evening);
        }

        var pages = evening.Play<List<object?>>(done => StaticAPI.IEGoldfishZukan(evening.Host, done)).OfType<Dictionary<string, object?>>();
        Assert.That(pages.SelectMany(page => page.Values).Count(state => state is 2), Is.EqualTo(1), "one new kind");

        var result = evening.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishContest(evening.Host, 1, done))!;
        Assert.That(new[] { "sss", "ss", "s", "a", "b", "c", "d" }, Does.Contain(result.Text("rank")));
        Assert.That(Plant(evening).Int("size"), Is.Zero);
    }

    [Test]
    public void ForgottenPlantDroopsWithersAndCanBeSaved()
    {
        using var evening = Evening.Begin();
        evening.Town.Clock.Pass(TimeSpan.FromDays(2));
        Assert.That(Plant(evening).Text("condition"), Is.EqualTo("ぐったり…"));
        evening.Town.Clock.Pass(TimeSpan.FromDays(2));
        Assert.That(Plant(evening).Int("status"), Is.EqualTo(2));
        Assert.That(Care(evening).Code, Is.EqualTo(6));

        Assert.That(evening.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishRecover(evening.Host, 0, 1, done)), Is.Not.Null);
        Assert.That((Plant(evening).Int("status"), UserData.currency_prime), Is.EqualTo((1, 280)));
    }

    [Test]
    public void NewFrameWaitsForItsFry()
    {
        using var evening = Evening.Begin();

        Assert.That(evening.Play<bool>(done => StaticAPI.IEAddGoldfishFrame(evening.Host, done)));
        var fry = evening.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishBuy(evening.Host, 1, 2, done));
        evening.Play(StaticAPI.IEGetUserData(evening.Host));

        Assert.That(fry!.Int("status"), Is.EqualTo(1));
        Assert.That((UserData.currency_prime, UserData.currency_game), Is.EqualTo((240, 2500)));
        Assert.That(evening.Play<Dictionary<string, object?>?>(done => StaticAPI.IEGoldfishBuy(evening.Host, 1, 2, done)), Is.Null, "the frame is taken");

        var isSet = false;
        evening.Play(StaticAPI.IEGoldfishOrnamentSet(evening.Host, 1, 1, 1, () => isSet = true));
        Assert.That(isSet, Is.False, "the player has no decoration");
    }

    [Test]
    public void EachGardenCanBeVisitedOnceADay()
    {
        using var evening = Evening.Begin();
        var codes = new List<int>();

        for (var i = 0; i < 2; i++)
            evening.Play(StaticAPI.IEGetGoldfishFriend(evening.Host, 100204, (_, code) => codes.Add(code)));

        evening.Play(StaticAPI.IEGetGoldfishStatus(evening.Host, 1, (_, code) => codes.Add(code)));
        evening.Play(StaticAPI.IEGetGoldfishStatus(evening.Host, 2, (_, code) => codes.Add(code)));
        evening.Play(StaticAPI.IEGoldfishFriendCare(evening.Host, 100204, codes.Add));
        Assert.That(codes, Is.EqualTo(new[] { 0, 4, 2, 1, 0 }));

        var logs = evening.Play<Dictionary<string, object?>>(done => StaticAPI.IEGetGoldfishLogList(evening.Host, done));
        Assert.That(logs.Records("to_visit_list").Single().Text("name"), Is.EqualTo("おでんの たまご"));
    }

    private static Dictionary<string, object?> Plant(Evening evening)
    {
        Dictionary<string, object?>? data = null;
        evening.Play(StaticAPI.IEGetGoldfishStatus(evening.Host, 0, (found, _) => data = found));
        return data!.Records("list").First();
    }

    private static (Dictionary<string, object?>? Data, int Code) Care(Evening evening)
    {
        (Dictionary<string, object?>? Data, int Code) result = default;
        evening.Play(StaticAPI.IEGoldfishReinforce(evening.Host, Water, 1, (data, code) => result = (data, code)));
        return result;
    }
}
