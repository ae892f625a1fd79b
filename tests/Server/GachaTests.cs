using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Gacha;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Server;

public class GachaTests
{
    [Test]
    public void OnlyTheTenthDrawHasASureRarity()
    {
        var tables = new GameTables(Path.Combine(BuiltContent.Folder, "tables"));
        var call = new CallFactory(tables).Get<GachaDrawCall>();
        var random = new Random(1);

        foreach (var gacha in tables.Gachas)
        {
            var draws = Enumerable.Range(0, 200)
                .Select(_ => call.Draw(gacha, GachaRules.TenDraws, random).Select(unit => tables.Unit.dataMaster[unit].rare).ToArray())
                .ToList();
            var sure = gacha.Sure.Rates.Where(rate => rate.Value > 0).Min(rate => rate.Key);

            Assert.That(draws.Min(rarities => rarities[^1]), Is.EqualTo(sure), $"gacha {gacha.GachaId}");
            Assert.That(draws.Min(rarities => rarities[^2]), Is.LessThan(sure), $"gacha {gacha.GachaId}");
        }
    }
}
