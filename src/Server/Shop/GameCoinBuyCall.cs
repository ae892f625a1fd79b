using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Shop;

/// <summary>Sells coins in packs. The game names a pack by its place in the list, from 1.</summary>
public sealed class GameCoinBuyCall(GameTables tables) : ICall
{
    public string Name => CallNames.GameCoinBuy;

    public Reply Answer(Request request)
    {
        var account = request.Account;

        if (tables.CoinPacks.ElementAtOrDefault(request.Int(GachaKey.Pack) - 1) is not { } pack)
            return Reply.Refuse(CoinPackCode.NotSold);

        // Coins beyond the purse's limit would be paid for and lost.
        if (account.Purse.Coins + pack.Param > Purse.MostCoins || !account.Purse.Pay(pack.Price))
            return Reply.Refuse(CoinPackCode.NotSold);

        account.Purse.EarnCoins(pack.Param);
        account.Counters.Add(MissionGoal.Buy);
        return Reply.Done(PlayerReport.Balances(account));
    }
}
