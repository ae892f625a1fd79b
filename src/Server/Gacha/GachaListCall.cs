/*
 * Lists the gachas that are listed for this account, with their prices, pictures and times.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Gacha;

public sealed class GachaListCall(GameTables tables) : ICall
{
    public string Name => CallNames.GachaList;

    /// <summary>
    /// Whether a gacha is open isn't tested here, only its start and end are told; GachaDrawCall
    /// tests it. The price of ten is worked out from the player's purse, by the same method that
    /// GachaDrawCall charges with.
    /// </summary>
    public Reply Answer(Request request) => Reply.Done(new JsonObject
    {
        [ReplyKey.List] = new JsonArray([.. tables.Gachas.Where(gacha => gacha.IsListedFor(request.Account)).Select(gacha => new JsonObject
        {
            [GachaKey.Gacha] = gacha.GachaId,
            [GachaKey.Category] = gacha.CategoryId,
            [GachaKey.PrimePrice] = gacha.NeedPrime,
            [GachaKey.Price] = gacha.NeedValue,
            [GachaKey.PriceOfTen] = gacha.PriceOfTen(request.Account.Purse),
            [GachaKey.Page] = gacha.BundlePage,
            [GachaKey.Banner] = gacha.BundleBanner,
            [GachaKey.Start] = gacha.TimeStart,
            [GachaKey.End] = gacha.TimeEnd,
        })]),
    });
}
