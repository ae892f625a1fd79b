using System.Text.Json.Nodes;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Gacha;

/// <summary>Draws one unit or ten from a gacha, and takes the price. The tenth has better odds, and ten come with a bonus item.</summary>
public sealed class GachaDrawCall(GameTables tables, Rewards rewards) : ICall
{
    private const int Ten = GachaRules.TenDraws;

    public string Name => CallNames.GachaDraw;

    public Reply Answer(Request request)
    {
        var account = request.Account;
        var count = request.Int(GachaKey.Count) == Ten ? Ten : 1;
        var gacha = tables.Gachas.FirstOrDefault(row => row.GachaId == request.Int(GachaKey.Gacha));

        // This call has no refusal codes. The balances in the reply tell the game whether it was too dear or has closed.
        if (gacha?.IsListedFor(account) != true || !gacha.IsOpen(request.Now)
            || !Pay(account.Purse, gacha, count, request.Bool(GachaKey.PrimeOnly)))
            return Reply.Done(PlayerReport.Join(PlayerReport.Balances(account), new JsonObject { [GachaKey.IsOver] = 1 }));

        var (units, items) = (new JsonArray(), new JsonArray());

        foreach (var kind in Draw(gacha, count, request.Random))
            units.Add(GiveUnit(kind, request));

        if (count == Ten)
            items.Add(GiveItem(DropRow.Draw(gacha.Extra, request.Random), request));

        account.Counters.Add(MissionGoal.DrawGacha, count);
        return Reply.Done(
            PlayerReport.Join(PlayerReport.Balances(account), new JsonObject { [GachaKey.Units] = units, [GachaKey.Items] = items }));
    }

    public IEnumerable<int> Draw(GachaRow gacha, int count, Random random)
    {
        var (one, sure) = (new Odds(gacha.One, tables), new Odds(gacha.Sure, tables));

        for (var i = 1; i <= count; i++)
            yield return (i == Ten ? sure : one).Draw(random);
    }

    /// <param name="isPrimeOnly">A cheaper single draw, paid with bought premium currency only.</param>
    public static bool Pay(Purse purse, GachaRow gacha, int count, bool isPrimeOnly)
    {
        if (isPrimeOnly)
            return count == 1 && gacha.NeedPrime > 0 && purse.PayBought(gacha.NeedPrime);

        var price = count == Ten ? gacha.PriceOfTen(purse) : gacha.NeedValue;
        return gacha.CategoryId == GachaRules.CoinCategory ? purse.PayCoins(price) : purse.Pay(price);
    }

    private JsonObject GiveUnit(int kind, Request request)
    {
        var isNew = !request.Account.Units.Met.Contains(kind);
        rewards.GiveUnit(request.Account, kind, request.Time);
        return new JsonObject { [UnitKey.UnitId] = kind, [GachaKey.IsNew] = isNew ? 1 : 0 };
    }

    private JsonObject GiveItem(Reward item, Request request)
    {
        var isNew = !request.Account.Items.HasHad(item.ItemType, item.ItemId);
        rewards.Give(request.Account, item, request.Time, place: Place.Gacha);
        return new JsonObject { [ItemKey.Type] = (int)item.ItemType, [ItemKey.Id] = item.ItemId, [GachaKey.IsNew] = isNew ? 1 : 0 };
    }
}
