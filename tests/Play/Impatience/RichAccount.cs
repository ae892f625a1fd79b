/*
 * Fills a test game's account with units, a friend, money and items through the server's side of
 * the game.
 */
using Vivevu.Rules;

namespace Vivevu.Tests.Play.Impatience;

/// <summary>A player who can afford everything, and has some of every item.</summary>
internal static class RichAccount
{
    public const long Friend = 100216;

    private const int OfEachItem = 40;
    private const int HighestItemId = 2000;

    public static TestGame MakeRich(this TestGame game) => game.Give("nakama:44").Do("train 44").Do($"befriend {Friend}").Change(account =>
    {
        (account.Purse.Coins, account.Purse.Free, account.Purse.Bought) = (2_000_000, 20_000, 500);

        // Currencies are set above and units come from the commands, so neither is added as an
        // item.
        foreach (var kind in RewardKinds.ByWord.Values.Except([PresentType.CurrencyGame, PresentType.CurrencyPrime, PresentType.Unit]))
        {
            // Ids without a name in the tables are skipped. Event items come to 100 * 40 = 4,000.
            foreach (var id in Enumerable.Range(1, HighestItemId).Where(id => game.Tables.NameOf(kind, id).Length > 0))
                account.Items.Add(kind, id, kind == PresentType.Event ? 100 * OfEachItem : OfEachItem, game.Now);
        }
    });
}
