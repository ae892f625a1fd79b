using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Gacha;
using Vivevu.Server.Player;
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

            var singles = Enumerable.Range(0, 100).Select(_ => tables.Unit.dataMaster[call.Draw(gacha, count: 1, random).Single()].rare);
            Assert.That(singles.Min(), Is.LessThan(4), "and so is a single one");
        }
    }

    [Test]
    public void GuidedGachaClosesWithTheTutorial()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var guided = server.Running.Accounts.Tables.Gachas.Single(gacha => gacha.Guided).GachaId;
        server.Change(player, account => account.Tutorials.Step = Tutorials.LastStep);

        var reply = player.Data(CallNames.GachaDraw, new()
        {
            [GachaKey.Gacha] = guided,
            [GachaKey.Count] = GachaRules.TenDraws,
            [GachaKey.PrimeOnly] = false,
        });

        Assert.That((int)reply[GachaKey.IsOver]!, Is.EqualTo(1));
        Assert.That(server.Read(player).Purse.Free, Is.EqualTo(300));
    }

    [Test]
    public void GiftIsNewOnlyTheFirstTimeAlsoAfterItWasUsedUp()
    {
        using var server = new TestServer();
        using var player = Caller.Begin(server);
        var now = server.Clock.GetUtcNow().ToUnixTimeSeconds();
        var gacha = server.Running.Accounts.Tables.Gachas
            .First(gacha => !gacha.Guided && gacha.CategoryId != GachaRules.CoinCategory && gacha.IsOpen(now));

        server.Change(player, account => account.Items.Kinds.Clear());
        Assert.That(IsGiftNew());

        server.Change(player, account =>
        {
            foreach (var gift in gacha.Extra)
            {
                account.Items.Add(gift.ItemType, gift.ItemId, 1, now: 1);
                account.Items.Take(gift.ItemType, gift.ItemId, account.Items.Count(gift.ItemType, gift.ItemId));
            }
        });
        Assert.That(IsGiftNew(), Is.False);

        bool IsGiftNew()
        {
            server.Change(player, account => account.Purse.EarnFree(gacha.NeedValue10));
            var draw = player.Data(CallNames.GachaDraw, new()
            {
                [GachaKey.Gacha] = gacha.GachaId, [GachaKey.Category] = gacha.CategoryId, [GachaKey.Count] = 10, [GachaKey.PrimeOnly] = false,
            });
            return (int)draw[GachaKey.Items]![0]![GachaKey.IsNew]! == 1;
        }
    }
}
