using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Gacha;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Server;

public class GachaTests
{
    [Test]
    public void TenthDrawForPremiumCurrencyHasAtLeastFourStars()
    {
        var tables = new GameTables(Path.Combine(BuiltContent.Folder, "tables"));
        var call = new CallFactory(tables).Get<GachaDrawCall>();
        var random = new Random(1);

        foreach (var gacha in tables.Gachas.Where(gacha => gacha.CategoryId != GachaRules.CoinCategory))
        {
            var draws = Enumerable.Range(0, 200)
                .Select(_ => call.Draw(gacha, GachaRules.TenDraws, random).Select(unit => tables.Unit.dataMaster[unit].rare).ToArray())
                .ToList();

            Assert.That(draws.Min(rarities => rarities[^1]), Is.EqualTo(GachaRules.SureRarity), $"gacha {gacha.GachaId}");
            Assert.That(draws.Min(rarities => rarities[^2]), Is.LessThan(4), "the ninth is an ordinary draw");
        }
    }
}
