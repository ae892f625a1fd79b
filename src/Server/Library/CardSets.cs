using Vivevu.Rules;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Library;

public static class CardSets
{
    /// <summary>The player has each card of the set, and its limit isn't reached.</summary>
    public static bool CanExchange(Account account, CardSetRow set)
        => (set.ChangeNum < 1 || account.ExchangedCards.GetValueOrDefault(set.YakuId) < set.ChangeNum)
            && set.Cards.All(card => account.Items.Count(PresentType.ItemHanafuda, card) > 0);
}
