using System.Globalization;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Gacha;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Gacha;
using Vivevu.Server.Tables;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Gacha;

public class GachaTopTests
{
    private const int Coins = 1, Usual = 2, Festival = 3, First = 4;

    [Test]
    public void ArrowsFlicksAndBannersTurnRoundTheRing()
    {
        using var game = new TestGame(SceneName.Gacha);
        Assert.That(Shown(game), Is.EqualTo(Festival), "the tutorial's gacha has left");

        Assert.That(Shown(game.Tap("left")), Is.EqualTo(Coins));
        Assert.That(game.Sees("提供割合") || game.Sees("draw_bought"), Is.False);
        Assert.That(Shown(game.Drag("600,700", "150,700", 0.15f)), Is.EqualTo(Festival));
        Assert.That(Shown(game.Drag("560,1150", "220,1150", 0.15f)), Is.EqualTo(Usual), "a flick over the banners turns once");

        game.Tap("right").Find<GachaMenuTop>().OnSelectBanner(0);
        Assert.That(Shown(game), Is.EqualTo(Festival), "a banner chosen during a slide counts");
    }

    [Test]
    public void AHomeBannerOpensItsGachaOnce()
    {
        using var game = new TestGame(SceneName.Home);

        game.Drag("600,1132", "200,1132").Wait(1.5f).Tap("375,1132").UntilScene(SceneName.Gacha);
        Assert.That(Shown(game), Is.EqualTo(Usual));
        Assert.That(Shown(game.Open(SceneName.Home).Open(SceneName.Gacha)), Is.EqualTo(Festival));
    }

    [Test]
    public void ADrawAfterClosingTimeTakesNothingAndThePlayerGoesHome()
    {
        using var game = new TestGame(SceneName.Gacha);
        var gachas = (IList<GachaRow>)game.Tables.Gachas;
        var (before, purse) = (gachas.ToArray(), game.Account.Purse);

        try
        {
            for (var i = 0; i < gachas.Count; i++)
                gachas[i] = gachas[i] with { TimeEnd = game.Now - 1 };

            game.Tap("draw_one").Tap("draw").Until("ガチャの開催期間が").Tap("OK");
            game.Until("現在、ガチャは開催しておりません。").Tap("閉じる").UntilScene(SceneName.Home);
            Assert.That(game.Account.Purse.Free, Is.EqualTo(purse.Free));
        }
        finally
        {
            for (var i = 0; i < gachas.Count; i++)
                gachas[i] = before[i];
        }
    }

    [Test]
    public void AFeaturedUnitTellsWhatTheRunningEventsPayForIt()
    {
        using var game = new TestGame(SceneName.Gacha);

        Assert.That(new[] { 15, 31, 46, 60 }.Select(Bonus), Is.EqualTo(new[] { "2倍", "1.5倍", "2倍", null }));

        string? Bonus(int unit) => new GachaPickupItem(new UnitRate(game.Tables.Unit.dataMaster[unit], "1%", IsPickup: true))
            .All<Label>().Select(label => label.Text).SingleOrDefault(text => text.EndsWith('倍'));
    }

    [TestCase(Coins)]
    [TestCase(Usual)]
    [TestCase(Festival)]
    [TestCase(First)]
    public void DrawsAgreeWithThePrintedRates(int id)
    {
        const int Rounds = 100_000;

        using var game = new TestGame(SceneName.Gacha);
        var gacha = game.Tables.Gachas.Single(row => row.GachaId == id);
        var (call, random) = (new CallFactory(game.Tables).Get<GachaDrawCall>(), new Random(id));
        var draws = Enumerable.Range(0, Rounds).Select(_ => call.Draw(gacha, GachaRules.TenDraws, random).ToArray()).ToArray();

        GachaResources.instance!.CallGachaRate(game.Find<GachaMenuTop>().Shown! with { Id = id, Category = gacha.CategoryId });
        game.Until("1回ごとの 確率");

        var rates = GachaResources.instance.Rates;
        Compare(rates.Normal, rates.RareNormal, draws.Select(ten => ten[0]));
        Compare(rates.Certainty, rates.RareCertainty, draws.Select(ten => ten[^1]));
        Assert.That(rates.Gifts.Select(gift => gift.Rate), Is.EqualTo(gacha.Extra.Select(gift => $"{gift.Weight}.000%")));
        Assert.That(game.Sees("ピックアップ"), Is.EqualTo(id == Festival));
        Assert.That(rates.Normal[0].IsPickup, Is.EqualTo(id == Festival), "a featured unit leads its rarity, in spite of its higher rate");

        static void Compare(UnitRate[] units, RarityRate[] rarities, IEnumerable<int> drawn)
        {
            var counts = drawn.CountBy(unit => unit).ToDictionary();

            Assert.That(units.Select(rate => rate.Unit.id_unit), Is.EquivalentTo(counts.Keys));
            Assert.That(units.Sum(rate => rate.Percent), Is.EqualTo(100).Within(0.001));

            foreach (var rate in units)
            {
                var expected = rate.Percent / 100 * Rounds;
                Assert.That(counts[rate.Unit.id_unit], Is.EqualTo(expected).Within(5 * Math.Sqrt(expected)), rate.Unit.name);
            }

            foreach (var (rarity, text) in rarities)
            {
                var sum = units.Where(rate => rate.Unit.rare == rarity).Sum(rate => rate.Percent);
                Assert.That(text, Is.EqualTo(sum.ToString("0.000", CultureInfo.InvariantCulture) + "%"));
            }
        }
    }

    private static int Shown(TestGame game) => game.Wait(0.7f).Find<GachaMenuTop>().Shown!.Id;
}
