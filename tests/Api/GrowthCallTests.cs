/*
 * Draws, buys, trains and exchanges through StaticAPI, then checks the reply and what the client
 * holds afterwards. Prices and amounts are exact, so the tests depend on the purse, items and
 * units with which TestClient begins an account. Where a call does not refresh the client's lists
 * itself, the test fetches them before it looks. UserData, UnitResources and ItemResources are
 * static, so the tests must not run at the same time.
 */
using Vivevu.Api;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Tests.Api;

/// <summary>Gacha, shop and the growth of units, as the game calls them.</summary>
[NonParallelizable]
public class GrowthCallTests
{
    [Test]
    public void TenDrawsBringTenUnitsAndAGift()
    {
        using var client = TestClient.Begin();
        // The gacha with the highest category_id is the one whose ten draws a new player can pay
        // for.
        var guided = client.Play<List<object?>>(end => StaticAPI.IEGetGachaList(client.Host, end))
            .OfType<Dictionary<string, object?>>()
            .MaxBy(gacha => gacha.Int("category_id"))!;
        Assert.That(guided.Int("need_value_10"), Is.LessThanOrEqualTo(UserData.currency_prime), "everybody can afford the first ten");

        var result = Draw(10);
        Assert.That((result.List("result_unit").Count, result.List("result_item").Count, UserData.currency_prime), Is.EqualTo((10, 1, 50)));
        // A refused draw still returns a dictionary, marked by the key time_over. The next line
        // makes sure that it cost nothing.
        Assert.That(Draw(10).Keys, Does.Contain("time_over"), "the purse is too light");
        Assert.That(UserData.currency_prime, Is.EqualTo(50));

        client.Play(StaticAPI.IEGetUnitList(client.Host));
        // Ten drawn units on top of the four that the player had at the start.
        Assert.That(UnitResources.getUserUnitData(), Has.Count.EqualTo(14));
        Assert.That(client.Play<List<int>>(end => StaticAPI.IEGetUnitLibrary(client.Host, end)), Is.SupersetOf(new[] { 1, 6, 11, 2 }));

        Dictionary<string, object?> Draw(int count) => client.Play<Dictionary<string, object?>>(end
            => StaticAPI.IEGetGachaDraw(client.Host, guided.Int("gacha_id"), guided.Int("category_id"), count, false, end));
    }

    /// <summary>
    /// Adds up the printed chances of each list. Normal and certain draws may miss 100 by 0.05, as
    /// the rates are texts and may be rounded, while the rare list is held to 0.01.
    /// </summary>
    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    [TestCase(4)]
    public void ChancesMakeAWhole(int gacha)
    {
        using var client = TestClient.Begin();
        var ratio = client.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetGachaRatio(client.Host, gacha, 0, end));

        Assert.That(Sum("list_normal"), Is.EqualTo(100).Within(0.05));
        Assert.That(Sum("list_certainty"), Is.EqualTo(100).Within(0.05));
        Assert.That(Sum("list_rare"), Is.EqualTo(100).Within(0.01));

        // The rates are texts with a percent sign, such as "12.5%", which becomes 12.5. The
        // invariant culture keeps the point a decimal point on machines that write a comma.
        double Sum(string list)
            => ratio.Records(list)
                .Sum(row => double.Parse(row.Text("rate").TrimEnd('%'), System.Globalization.CultureInfo.InvariantCulture));
    }

    [Test]
    public void FoodTrainsAUnitUpToItsCap()
    {
        using var client = TestClient.Begin();
        var unit = UnitResources.getUserUnitData()[1];

        // The pairs are item and count: four of item 1 at 40 coins and two of item 7 at 80. That
        // costs 160 + 160 = 320 of 3000 coins and leaves 2680.
        Assert.That(client.Play<bool>(end => StaticAPI.IEUnitEnhance(client.Host, unit, [(1, 4), (7, 2)], end)));
        Assert.That((unit.getUnitLevel(), unit.getUnitExp(), unit.getUnitSkillExp()), Is.EqualTo((3, 200L, 40L)));
        Assert.That(UserData.currency_game, Is.EqualTo(3000 - (4 * 40) - (2 * 80)));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Unit, 1), Is.EqualTo(6));

        // Seven are asked for and six are there, so the whole order is refused instead of using up
        // the rest.
        Assert.That(client.Play<bool>(end => StaticAPI.IEUnitEnhance(client.Host, unit, [(1, 7)], end)), Is.False, "only six are left");
        Assert.That(client.Dialogs.Told, Does.Contain("common error"));
    }

    [Test]
    public void OnlyUnitsThatAreFreeCanBeExchanged()
    {
        using var client = TestClient.Begin();
        var (partner, free) = (UnitResources.getUserUnitData()[1], UnitResources.getUserUnitData()[4]);
        var codes = new List<int>();

        // The partner is not free, so the whole batch is refused with code 1. The free unit must
        // survive this, or the next call would have nothing to exchange.
        client.Play(StaticAPI.IEUnitToItem(client.Host, [partner, free], (_, code) => codes.Add(code)));
        // Adds the code to the item's number, so the expected 2 stands for code 0 and item 2.
        client.Play(StaticAPI.IEUnitToItem(client.Host, [free], (items, code) => codes.Add(code + items!.Single().Id)));

        Assert.That(codes, Is.EqualTo(new[] { 1, 2 }), "a unit of two stars becomes item 2");
    }

    [Test]
    public void ShopSellsPlacesAndCoins()
    {
        using var client = TestClient.Begin();

        Assert.That((int)client.Play<UnitPlacesCode>(end => StaticAPI.IEAddUnitCapacity(client.Host, 5, end)), Is.Zero);
        Assert.That(client.Play<bool>(end => StaticAPI.IEBuyGameMoney(client.Host, 4, end)));
        // Read without fetching the user data again, so the purchases themselves must have updated
        // UserData.
        Assert.That((UserData.unit_capacity, UserData.currency_prime, UserData.currency_game), Is.EqualTo((105, 180, 16000)));
        Assert.That(client.Play<bool>(end => StaticAPI.IEBuyGameMoney(client.Host, 9, end)), Is.False);
    }

    /// <summary>
    /// A mission's state goes from 0 to 1 when training achieves it, and to 2 when
    /// IEUpdateUnitMission takes it.
    /// </summary>
    [Test]
    public void TrainingLeadsAlongTheMissionTree()
    {
        using var client = TestClient.Begin();
        var unit = UnitResources.getUserUnitData()[1];
        Assert.That(States().Values, Has.All.Zero);

        client.Play(StaticAPI.IEUnitEnhance(client.Host, unit, [(1, 10)], _ => { }));
        var achieved = States().Where(state => state.Value == 1).Select(state => state.Key).ToList();
        Assert.That(achieved, Is.Not.Empty);

        client.Play(StaticAPI.IEUpdateUnitMission(client.Host, unit, achieved[0]));
        // Sent twice on purpose: the count of cleared missions below must still be 1.
        client.Play(StaticAPI.IEUpdateUnitMission(client.Host, unit, achieved[0]));
        Assert.That(States()[achieved[0]], Is.EqualTo(2));
        // Refreshes the unit already held, so the next line can read the new count from the same
        // object.
        client.Play(StaticAPI.IEGetUnit(client.Host, 1));
        Assert.That(unit.GetMissionClearCount(), Is.EqualTo(1));

        client.Play(StaticAPI.IEUnitMissionItemUse(client.Host, 1, 99, unit));
        client.Play(StaticAPI.IEGetSkinList(client.Host));
        Assert.That(OwnedSkins.Of(1).Select(skin => skin.Id), Is.EquivalentTo([1, 2]));

        // Asks the server on each call, so the states before and after a step can be compared. A
        // stage_no that came twice would throw here.
        Dictionary<int, int> States() => client.Play<List<object?>>(end => StaticAPI.IEGetUnitMissionList(client.Host, unit, end))
            .OfType<Dictionary<string, object?>>().ToDictionary(row => row.Int("stage_no"), row => row.Int("state"));
    }
}
