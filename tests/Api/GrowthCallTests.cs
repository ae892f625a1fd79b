using Vivevu.Api;
using Vivevu.Player;

namespace Vivevu.Tests.Api;

/// <summary>Gacha, shop and the growth of units, as the game calls them.</summary>
[NonParallelizable]
public class GrowthCallTests
{
    [Test]
    public void TenDrawsBringTenUnitsAndAGift()
    {
        using var evening = Evening.Begin();
        var guided = evening.Play<List<object?>>(end => StaticAPI.IEGetGachaList(evening.Host, end))
            .OfType<Dictionary<string, object?>>()
            .MaxBy(gacha => gacha.Int("category_id"))!;
        Assert.That(guided.Int("need_value_10"), Is.LessThanOrEqualTo(UserData.currency_prime), "everybody can afford the first ten");

        var result = Draw(10);
        Assert.That((result.List("result_unit").Count, result.List("result_item").Count, UserData.currency_prime), Is.EqualTo((10, 1, 50)));
        Assert.That(Draw(10).Keys, Does.Contain("time_over"), "the purse is too light");
        Assert.That(UserData.currency_prime, Is.EqualTo(50));

        evening.Play(StaticAPI.IEGetUnitList(evening.Host));
        Assert.That(UnitResources.getUserUnitData(), Has.Count.EqualTo(14));
        Assert.That(evening.Play<List<int>>(end => StaticAPI.IEGetUnitLibrary(evening.Host, end)), Is.SupersetOf(new[] { 1, 6, 11, 2 }));

        Dictionary<string, object?> Draw(int count) => evening.Play<Dictionary<string, object?>>(end
            => StaticAPI.IEGetGachaDraw(evening.Host, guided.Int("gacha_id"), guided.Int("category_id"), count, false, end));
    }

    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    [TestCase(4)]
    public void ChancesMakeAWhole(int gacha)
    {
        using var evening = Evening.Begin();
        var ratio = evening.Play<Dictionary<string, object?>>(end => StaticAPI.IEGetGachaRatio(evening.Host, gacha, 0, end));

        Assert.That(Sum("list_pickup") + Sum("list_normal"), Is.EqualTo(100).Within(0.05));
        Assert.That(Sum("list_certainty"), Is.EqualTo(100).Within(0.05));
        Assert.That(Sum("list_rare"), Is.EqualTo(100).Within(0.01));

        double Sum(string list)
            => ratio.Records(list).Sum(row => double.Parse(row.Text("rate").TrimEnd('%'), System.Globalization.CultureInfo.InvariantCulture));
    }

    [Test]
    public void FoodTrainsAUnitUpToItsCap()
    {
        using var evening = Evening.Begin();
        var unit = UnitResources.getUserUnitData()[1];

        Assert.That(evening.Play<bool>(end => StaticAPI.IEUnitEnhance(evening.Host, unit, [(1, 4), (7, 2)], end)));
        Assert.That((unit.getUnitLevel(), unit.getUnitExp(), unit.getUnitSkillExp()), Is.EqualTo((3, 200L, 40L)));
        Assert.That(UserData.currency_game, Is.EqualTo(3000 - (4 * 40) - (2 * 80)));
        Assert.That(ItemResources.instance!.GetItemNum(ItemResources.Type.Unit, 1), Is.EqualTo(6));

        Assert.That(evening.Play<bool>(end => StaticAPI.IEUnitEnhance(evening.Host, unit, [(1, 7)], end)), Is.False, "only six are left");
        Assert.That(evening.Dialogs.Told, Does.Contain("common error"));
    }

    [Test]
    public void OnlyUnitsThatAreFreeCanBeExchanged()
    {
        using var evening = Evening.Begin();
        var (partner, free) = (UnitResources.getUserUnitData()[1], UnitResources.getUserUnitData()[4]);
        var codes = new List<int>();

        evening.Play(StaticAPI.IEUnitToItem(evening.Host, [partner, free], (_, code) => codes.Add(code)));
        evening.Play(StaticAPI.IEUnitToItem(evening.Host, [free], (data, code) => codes.Add(code + data!.Records("list_ivent").Single().Int("item_id"))));

        Assert.That(codes, Is.EqualTo(new[] { 1, 2 }), "a unit of two stars becomes item 2");
    }

    [Test]
    public void ShopSellsPlacesAndCoins()
    {
        using var evening = Evening.Begin();

        Assert.That(evening.Play<int>(end => StaticAPI.IEAddUnitCapacity(evening.Host, 5, end)), Is.Zero);
        Assert.That(evening.Play<bool>(end => StaticAPI.IEBuyGameMoney(evening.Host, 4, end)));
        Assert.That((UserData.unit_capacity, UserData.currency_prime, UserData.currency_game), Is.EqualTo((105, 180, 16000)));
        Assert.That(evening.Play<bool>(end => StaticAPI.IEBuyGameMoney(evening.Host, 9, end)), Is.False);
    }

    [Test]
    public void TrainingLeadsAlongTheMissionTree()
    {
        using var evening = Evening.Begin();
        var unit = UnitResources.getUserUnitData()[1];
        Assert.That(States().Values, Has.All.Zero);

        evening.Play(StaticAPI.IEUnitEnhance(evening.Host, unit, [(1, 10)], _ => { }));
        var achieved = States().Where(state => state.Value == 1).Select(state => state.Key).ToList();
        Assert.That(achieved, Is.Not.Empty);

        evening.Play(StaticAPI.IEUpdateUnitMission(evening.Host, unit, achieved[0]));
        evening.Play(StaticAPI.IEUpdateUnitMission(evening.Host, unit, achieved[0]));
        Assert.That(States()[achieved[0]], Is.EqualTo(2));
        evening.Play(StaticAPI.IEGetUnit(evening.Host, 1));
        Assert.That(unit.GetMissionClearCount(), Is.EqualTo(1));

        evening.Play(StaticAPI.IEUnitMissionItemUse(evening.Host, 1, 99, unit));
        Assert.That(evening.Play<List<object?>>(end => StaticAPI.IEGetSkinList(evening.Host, end)), Has.Count.EqualTo(3));

        Dictionary<int, int> States() => evening.Play<List<object?>>(end => StaticAPI.IEGetUnitMissionList(evening.Host, unit, end))
            .OfType<Dictionary<string, object?>>().ToDictionary(row => row.Int("stage_no"), row => row.Int("state"));
    }
}
