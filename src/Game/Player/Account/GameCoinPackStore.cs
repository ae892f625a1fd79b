using Vivevu.Api;
using Vivevu.Assets.Tables;
using Vivevu.Rules.Wire;

namespace Vivevu.Player;

/// <summary>A pack of coins that the shop sells for premium currency.</summary>
/// <param name="BuyId">Its place in the server's list, from 1.</param>
/// <param name="name">What the shop calls it.</param>
/// <param name="price">Premium currency.</param>
/// <param name="num">The coins in it.</param>
public sealed record ProductData(int BuyId, string name, int price, int num)
{
    public string price_txt => TextTable.Get("team_currency_prime_num", price);
}

/// <summary>The packs of coins, as the server listed them at login.</summary>
public static class GameCoinPackStore
{
    public static IReadOnlyList<ProductData> product_game { get; private set; } = [];

    public static void SetFromLogin(IReadOnlyDictionary<string, object?> data) => product_game =
    [
        .. data.RecordsOrNone(StartKey.CoinPacks).Select((pack, place) => new ProductData(
            place + 1, pack.Text(StartKey.CoinPackName), pack.Int(StartKey.CoinPackPrice), pack.Int(StartKey.CoinPackCoins))),
    ];
}
