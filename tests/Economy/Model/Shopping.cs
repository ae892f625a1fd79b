using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Tables;

namespace Vivevu.Tests.Economy;

/// <summary>What the model player buys: lasting things first, small comforts on Sundays, and gacha draws with the rest.</summary>
public sealed class Shopping(ModelClient client)
{
    // Enough coins for some days of training are kept, and some premium currency for a continue.
    private const int KeptCoins = 5000;
    private const int KeptPrime = 20;

    private int treatedWeek;
    private int hurriedWeek;

    public void Run()
    {
        var account = client.Account;

        // A new player's first currency goes into the gacha.
        if (account.Logins.Total > 1)
        {
            client.Try(CallNames.KingyoFrameAdd);
            client.Try(CallNames.GokuItemPreFrameAdd);
        }

        if (client.Time.Local.DayOfWeek == DayOfWeek.Sunday && treatedWeek != client.Time.Week)
        {
            treatedWeek = client.Time.Week;
            BuyComforts();
        }

        // One mix a week is hurried, whenever the first pot has one.
        if (hurriedWeek != client.Time.Week && client.Try(CallNames.UserPreparationImmediateUpdate, new() { [MixingKey.Slot] = 1 }))
            hurriedWeek = client.Time.Week;

        var gachas = client.Tables.Gachas.Where(gacha => !gacha.Guided).ToList();
        var featured = gachas.First(gacha => gacha.NeedPrime > 0);

        for (var limit = new LoopLimit("Bought currency"); account.Purse.Bought >= featured.NeedPrime; limit.Count())
            Draw(featured, 1, isPrimeOnly: true);

        // With the featured unit in hand, the usual gacha has the better odds for all others.
        foreach (var gacha in gachas.Where(gacha => gacha != featured || !gacha.One.Pick.Keys.All(account.Units.Met.Contains)))
        {
            for (var limit = new LoopLimit("The currency of a gacha"); CanSpareTen(gacha); limit.Count())
                Draw(gacha, GachaRules.TenDraws, isPrimeOnly: false);
        }
    }

    private void BuyComforts()
    {
        client.Try(CallNames.StaminaRecover, new() { [StageKey.Type] = (int)StaminaRequest.HealInShop });
        client.Try(CallNames.KingyoTimeBuy, new() { [GardenKey.Plant] = 1 });
        client.Try(CallNames.GameCoinBuy, new() { [GachaKey.Pack] = 1 });

        if (client.Account.Units.MoreCapacity == 0)
            client.Try(CallNames.UnitFrameAdd, new() { [GrowthKey.Places] = UnitRules.PlacesAPurchase });
    }

    private bool CanSpareTen(GachaRow gacha)
        => (gacha.CategoryId == GachaRules.CoinCategory ? client.Coins - KeptCoins : client.Prime - KeptPrime) >= gacha.NeedValue10;

    private void Draw(GachaRow gacha, int count, bool isPrimeOnly) => client.Do(CallNames.GachaDraw, new()
    {
        [GachaKey.Gacha] = gacha.GachaId,
        [GachaKey.Count] = count,
        [GachaKey.PrimeOnly] = isPrimeOnly,
    });
}
