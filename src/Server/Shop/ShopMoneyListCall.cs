/*
 * Answers the shop's request for the coin packs with their names, prices and amounts.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Shop;

/// <summary>Lists the packs of coins, as the login does.</summary>
public sealed class ShopMoneyListCall(GameTables tables) : ICall
{
    public string Name => CallNames.ShopMoneyList;

    public Reply Answer(Request request) => Reply.Done(new JsonObject { [StartKey.CoinPacks] = Packs() });

    /// <summary>
    /// Keeps the table's order, because GameCoinBuyCall finds a pack by its position. The nodes are
    /// built anew for each call, since a JsonNode can have only one parent.
    /// </summary>
    public JsonArray Packs() => new([.. tables.CoinPacks.Select(pack => new JsonObject
    {
        [StartKey.CoinPackName] = pack.Name,
        [StartKey.CoinPackPrice] = pack.Price,
        [StartKey.CoinPackCoins] = pack.Param,
    })]);
}
