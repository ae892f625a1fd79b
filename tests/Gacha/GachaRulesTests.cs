using Vivevu.Gacha;
using Vivevu.Rules.Wire;

namespace Vivevu.Tests.Gacha;

public class GachaRulesTests
{
    [TestCase(0, 100, 0, 0)]
    [TestCase(3, 100, 0, 0)]
    [TestCase(4, 30, 70, 0)]
    [TestCase(5, 10, 20, 70)]
    public void TheMoviePromisesNoMoreThanTheDrawBrings(int best, int silver, int gold, int rainbow)
    {
        var random = new Random(1);
        int[] tiers = [.. Enumerable.Range(0, 10_000).Select(_ => GachaTier.Draw(best, random).Rarity)];
        var shares = new[] { 1, 4, 5 }.Select(tier => tiers.Count(tier.Equals) / 100.0);

        Assert.That(tiers.Max(), Is.LessThanOrEqualTo(Math.Max(best, 1)));
        Assert.That(shares, Is.EqualTo(new double[] { silver, gold, rainbow }).Within(2.5));
    }

    [Test]
    public void EveryNumberOfPrizesHasItsRows()
    {
        var rows = Enumerable.Range(0, 14).Select(count => string.Concat(GachaGrid.RowsOf(count)));

        Assert.That(string.Join(' ', rows), Is.EqualTo(" 1 2 3 22 131 33 232 2222 333 2332 3332 3333 33331"));
    }

    [Test]
    public void OnlyOpenGachasAreListedByKindAndId()
    {
        const long Now = 1000;
        List<object?> rows =
        [
            Row(id: 1, category: 0, start: 0, end: 0), Row(2, 1, Now + 1, 0), Row(3, 1, 0, Now - 1),
            Row(6, 1, Now, 0), Row(5, 1, 0, Now), Row(7, 2, 0, 0),
        ];

        Assert.That(GachaData.OpenOnes(rows, Now).Select(gacha => gacha.Id), Is.EqualTo(new[] { 7, 5, 6, 1 }));

        static Dictionary<string, object?> Row(int id, int category, long start, long end) => new()
        {
            [GachaKey.Gacha] = id,
            [GachaKey.Category] = category,
            [GachaKey.PrimePrice] = 0,
            [GachaKey.Price] = 1,
            [GachaKey.PriceOfTen] = 10,
            [GachaKey.Page] = "page",
            [GachaKey.Banner] = "banner",
            [GachaKey.Start] = $"{start}",
            [GachaKey.End] = $"{end}",
        };
    }
}
