/*
 * Lists every card set in the tables with its reward, its exchange limit and how often this player
 * has used it, whether or not the player owns the cards. It only reads.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Library;

public sealed class HanaYakuListCall(GameTables tables) : ICall
{
    public string Name => CallNames.HanaYakuList;

    /// <summary>
    /// The reply has six fixed card fields, so a set of four cards leaves the last two at 0. A
    /// limit below 1 means that CardSets sets none, and a set never exchanged reports 0.
    /// </summary>
    public Reply Answer(Request request) => Reply.Done(new JsonObject
    {
        [ReplyKey.List] = new JsonArray([.. tables.CardSets.Values.Select(set => new JsonObject
        {
            [CardKey.Set] = set.YakuId,
            [CardKey.Name] = set.Name,
            [CardKey.Card1] = set.Cards.ElementAtOrDefault(0),
            [CardKey.Card2] = set.Cards.ElementAtOrDefault(1),
            [CardKey.Card3] = set.Cards.ElementAtOrDefault(2),
            [CardKey.Card4] = set.Cards.ElementAtOrDefault(3),
            [CardKey.Card5] = set.Cards.ElementAtOrDefault(4),
            [CardKey.Card6] = set.Cards.ElementAtOrDefault(5),
            [ItemKey.Type] = (int)set.ItemType,
            [ItemKey.Id] = set.ItemId,
            [ItemKey.Count] = set.ItemNum,
            [CardKey.Limit] = set.ChangeNum,
            [CardKey.Exchanged] = request.Account.ExchangedCards.GetValueOrDefault(set.YakuId),
        })]),
    });
}
