/*
 * Trades one of each card in a set for the set's reward. Answer looks up the set and replies;
 * Exchange checks, takes the cards, gives the reward and counts the trade.
 */
using System.Text.Json.Nodes;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Library;

/// <summary>Exchanges a complete set of cards.</summary>
public sealed class HanaCardGetCall(GameTables tables, Rewards rewards) : ICall
{
    public string Name => CallNames.HanaCardGet;

    public Reply Answer(Request request)
    {
        // An unknown set and a failed check get the same refusal, and neither changes the account.
        if (!tables.CardSets.TryGetValue(request.Int(CardKey.Set), out var set) || !Exchange(request.Account, set, request.Time))
            return Reply.Refuse(CardExchangeCode.NotPossible);

        // The indexer below can't miss, as Exchange has just stored this set's count.
        return Reply.Done(new JsonObject
        {
            [CardKey.Counters] = new JsonArray(new JsonObject
            {
                [CardKey.NewLimit] = set.ChangeNum,
                [CardKey.NewExchanged] = request.Account.ExchangedCards[set.YakuId],
            }),
        });
    }

    public bool Exchange(Account account, CardSetRow set, ServerTime time)
    {
        if (!CardSets.CanExchange(account, set))
            return false;

        foreach (var card in set.Cards)
            account.Items.Take(PresentType.ItemHanafuda, card, 1);

        // What exceeds a cap goes to the present box under this place, so a full shelf doesn't
        // block the trade.
        rewards.Give(account, set.Reward, time, place: Place.Hanafuda);
        account.ExchangedCards[set.YakuId] = account.ExchangedCards.GetValueOrDefault(set.YakuId) + 1;
        account.Counters.Add(MissionGoal.ExchangeCards);
        return true;
    }
}
