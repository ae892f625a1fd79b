/*
 * Plays items through the real screens, to check what is recorded, taken from the stock and paid.
 * A TestGame is driven by commands and taps on buttons, and the tests then compare the account
 * with the play that PlayedStage holds. Stock and Retry serve the tests that go through more than
 * one try: what was used in a try is settled when the try ends, by a win, by giving up or by a
 * retry.
 */
using Vivevu.App;
using Vivevu.Puzzle.Play;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Puzzle.Items;

public class ItemScreenTests
{
    private const int Shot = 1, Search = 7, Replay = 8, Bomb = 11, Fire = 17;

    /// <summary>
    /// Looked up at each use and not kept, since a retry enters the scene anew.
    /// </summary>
    private static PazzleManager Play => PlayedStage.Current!.Play;

    [Test]
    public void EveryItemIsShownToItsEndAndRecorded([Range(1, 30)] int item)
    {
        using var game = new TestGame();
        // Looks through stages 2 to 90 for the first that offers the item. First throws if there
        // is none, so each item must be on offer somewhere.
        var stage = Enumerable.Range(2, 89)
            .First(id => ItemOffers.Of(game.Tables.Boards.Find(0, id)!).Contains((PazzleItemManage.ItemId)item));
        game.Give($"pazzle:{item}").Do($"carry {item}").Stage(stage).Do("turn").Do("autoplay 2 items").Do("turn");

        Assert.That(Play.item.listUseItems, Is.EqualTo(new[] { item }));
    }

    [Test]
    public void OnlyWhatWasUsedLeavesTheStockAndARetryIsFree()
    {
        using var game = new TestGame();
        game.Give($"pazzle:{Search}").Give($"pazzle:{Fire}").Do($"carry {Shot} {Fire} {Bomb} {Search}").Stage(15).Do("turn").ServerSlow();
        // The item that adds a shot is already at work, hence one more than the stage gives.
        var shots = Play.order.Stage.rest + 1;

        // The second tap on item2 takes the fire back before it is thrown, so it must not count as
        // used.
        game.Tap("item2").Do("turn").Tap("item3").Expect("もどす").Tap("item2");
        Assert.That(Play.player.bubble!.isBaseBubble);

        game.Tap("item3").Tap("item4").Do("turn").Shoot(3, 11);
        // The bomb was tapped before the search but stands after it, because a loaded bubble
        // counts as used only when it is thrown.
        Assert.That(Play.item.listUseItems, Is.EqualTo(new[] { Shot, Search, Bomb }));
        Assert.That(Play.rule.bubbleRest, Is.EqualTo(shots), "an item's bubble costs no shot");

        Retry(game);
        Assert.That(Stock(game, Shot, Fire, Bomb, Search), Is.EqualTo([2, 1, 2, 0]));
        // The search was the last of its kind, so the retry goes on without it.
        Assert.That(PlayedStage.Current!.listItems, Is.EqualTo(new[] { Shot, Fire, Bomb }));
        Assert.That(Play.rule.bubbleRest, Is.EqualTo(shots));

        game.Tap("item3").Lose().Until("つづけますか").Tap("あきらめる").UntilScene(SceneName.Quest);
        Assert.That(Stock(game, Shot, Fire, Bomb, Search), Is.EqualTo([2, 1, 2, 0]));
        // Three uses in all: the extra shot works again in the retry but isn't counted again, and
        // the bomb loaded there was never thrown.
        Assert.That(game.Account.Counters.Ever.Count(MissionGoal.UseItem), Is.EqualTo(3));
    }

    [Test]
    public void WinAndGivingUpTakeTheirItemsToo([Values] bool wins)
    {
        using var game = new TestGame();
        game.Do($"carry {Replay}").Stage(2).Do("turn").Shoot(3, 7).Tap("item1").Do("turn");
        // One shot was thrown, and the item has given it back.
        Assert.That(Play.rule.bubbleRest, Is.EqualTo(Play.order.Stage.rest));

        if (wins)
            game.Autoplay().Until("つぎへ", 60);
        else
            game.Tap("pause").Tap("やめる").Until("ステージを やめる").Wait(0.5f).Tap("やめる").UntilScene(SceneName.Quest);

        Assert.That(Stock(game, Replay), Is.EqualTo([2]));
    }

    [Test]
    public void RentedItemIsPaidOnceAndOnlyIfItIsUsed()
    {
        // The account starts without bombs, so the one in the slot can only be rented.
        using var game = new TestGame(SceneName.Quest, account => account.Items.Take(PresentType.ItemPazzle, Bomb, 3));
        var coins = game.Account.Purse.Coins;
        game.Tap("stage_1").Until("itemBuy").Wait(0.5f).Tap("itemBuy").Tap("あそぶ").UntilScene(SceneName.Puzzle).Do("turn");

        Retry(game);
        Assert.That(game.Account.Purse.Coins, Is.EqualTo(coins));

        Retry(game.Tap("item1").Shoot(3, 6));
        Assert.That(game.Account.Purse.Coins, Is.EqualTo(coins - Play.order.Stage.itemId1Rental));
        // The rent covers one try, so the paid bomb is not there in the next.
        Assert.That(Play.item.listItems, Is.Empty);
    }

    [Test]
    public void PurchaseMakesOnlyItsItemReadyAgain()
    {
        using var game = new TestGame();
        game.Give($"pazzle:{Fire}").Do($"carry {Bomb} {Fire}").Stage(15).Do("turn");
        game.Tap("item2").Do("turn").Shoot(3, 11).Do("turn").Tap("item1").Do("turn");
        // Both slots are at zero: the fire has been thrown, and the bomb waits as the loaded
        // bubble.
        Assert.That(Purchase(), Is.EqualTo([0, 0]), "nothing has been chosen");

        Play.item.SetPurchaseItemId((PazzleItemManage.ItemId)Bomb);
        Assert.That(Purchase(), Is.EqualTo([1, 0]));

        game.Tap("item1").Wait(0.1f);
        Assert.That(Play.item.listItems[0].itemNum, Is.EqualTo(2), "the bomb that is taken back, and the bought one");

        int[] Purchase()
        {
            game.Do("open Pazzle_ItemPurchase").Wait(0.5f).Tap("用意する").Wait(0.5f);
            return [.. Play.item.listItems.Select(item => item.itemNum)];
        }
    }

    [Test]
    public void OneItemFillsOnlyOneSlot()
    {
        using var game = new TestGame();
        // The zero is skipped and the second fire dropped, which leaves two items from four
        // entries.
        game.Give($"pazzle:{Fire}").Do($"carry {Fire} 0 {Fire} {Bomb}").Stage(2);
        Assert.That(PlayedStage.Current!.listItems, Is.EqualTo(new[] { Fire, Bomb }));
    }

    private static int[] Stock(TestGame game, params int[] items)
        => Array.ConvertAll(items, item => game.Account.Items.Count(PresentType.ItemPazzle, item));

    /// <summary>
    /// The scene has to be left before it is awaited again, or the wait would end at once in the
    /// old play.
    /// </summary>
    private static void Retry(TestGame game)
        => game.Tap("pause").Tap("もういちど").Until("はじめから").Tap("あそぶ")
            .Until(() => game.Scene != SceneName.Puzzle).UntilScene(SceneName.Puzzle).Do("turn");
}
