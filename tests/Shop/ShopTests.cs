/*
 * Plays the shop through its screen and checks the client's numbers against the account on the
 * server. A TestGame starts with a prepared account, taps cards and buttons by their text, and
 * waits for the words that show the result. Goods and Prime read the account before and after a
 * purchase, and Packs tells which coin packs can be chosen. Other tests cover the popup that ends
 * a rest, the explanation on a first visit and a reply that gets lost.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Server.Player;
using Vivevu.Shop;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Shop;

public class ShopTests
{
    /// <summary>
    /// The text on each card, which is tapped and also selects the expected result.
    /// </summary>
    private const string Stamina = "体力を 満タンに", Slots = "仲間の 枠を ふやす", Frame = "お庭の 枠を ふやす", Coins = "両に かえる";

    [TestCase(Stamina, 20, "満タンに なりました")]
    [TestCase(Slots, 20, "105人分")]
    [TestCase(Frame, 60, "枠が ふえました")]
    public void TheShownPriceIsTakenAndOneLessBuysNothing(string goods, int price, string done)
    {
        // Free and bought together are one less than the price: for 20 it is 5 + 14 = 19, for 60
        // it is 5 + 54 = 59.
        using var game = new TestGame(SceneName.Shop, account => account.Purse = new() { Free = 5, Bought = price - 6 });
        // Stamina is empty and counted from now, so that a refill is possible and can be seen.
        game.Change(account => account.Stamina = new() { Points = 0, CountedAt = game.Now }).ServerSlow();
        var before = Goods(game.Account);

        game.Tap(goods).Until("フェンディアが不足しています").Tap("購入する").Until("フェンディアが たりません").Tap("閉じる");
        Assert.That((Goods(game.Account), Prime(game)), Is.EqualTo((before, price - 1)));

        game.Give("prime", 1).Tap(goods).Until("使ったあと 0個");
        Assert.That(game.Find<PurchasePopup>().Find<PriceButton>()!.Price!.Value.Amount, Is.EqualTo(price));

        // The second tap names a place and so doesn't wait. It lands while the slow reply is still
        // out and must not disturb the purchase.
        game.Tap("decide").Tap("530,440").Until(done);
        Assert.That((Prime(game), UserData.currency_prime), Is.EqualTo((0, 0)));
        // Starts from the state before and changes one value, so a purchase that also touched
        // another one fails here.
        Assert.That(Goods(game.Account), Is.EqualTo(goods switch
        {
            Stamina => before with { Stamina = UserData.stamina_max },
            Slots => before with { Slots = before.Slots + 5 },
            _ => before with { Frames = before.Frames + 1 },
        }));
    }

    [Test]
    public void AReachedLimitSaysSoAndTakesNothing()
    {
        using var game = new TestGame(SceneName.Shop, account =>
        {
            account.Units.MoreCapacity = UnitRules.MostBoughtPlaces;
            account.Purse.Coins = Purse.MostCoins - 2000;

            while (account.Garden.Plants.Count < GardenRules.MostFrames)
                account.Garden.AddFrame();
        });
        var before = Prime(game);

        game.Tap(Stamina).Until("もう 満タンです").Tap("閉じる");
        game.Tap(Slots).Until("仲間の 枠は").Tap("閉じる");
        game.Tap(Frame).Until("お庭の 枠は").Tap("閉じる");
        game.Tap(Coins).Until("両が いっぱいで 入りません");
        // There is room for 2000 coins. The first pack fits, the second with its 3300 doesn't.
        Assert.That(Packs(game), Is.EqualTo(new[] { true, false, false, false }));

        // The server's purse has filled since the list was made.
        game.Server.Accounts.Change(UserData.user_id, account => account.Purse.Coins += 1500);
        // Room for only 500 is left, but the open list still offers the first pack, so the server
        // has to refuse it.
        game.Tap("pack_1").Tap("はい").Until("かえられませんでした");
        Assert.That(Prime(game), Is.EqualTo(before));
    }

    [Test]
    public void CoinsComeInThePackThatWasConfirmed()
    {
        using var game = new TestGame(SceneName.Shop, account => account.Purse = new() { Free = 30 });

        // The button on the card is part of the card, however long it has been there.
        game.Wait(1).Tap("えらぶ").Until("pack_1");
        Assert.That(Packs(game), Is.EqualTo(new[] { true, true, false, false }));

        // The pack that was declined must leave no trace: the second one takes all 30 and pays
        // 3300 into a purse without coins.
        game.Tap("pack_1").Tap("いいえ").Tap("pack_2").Until("フェンディア 30個を").Tap("はい").Until("3,300両を うけとりました");
        Assert.That((Prime(game), game.Account.Purse.Coins, UserData.currency_game), Is.EqualTo((0, 3300, 3300)));
    }

    [Test]
    public void TheEndOfARestGetsCheaperAndClosesWhenItIsOver()
    {
        using var game = new TestGame(SceneName.Shop);
        var (left, ended) = (3599L, 0);
        var popup = PopupManager.Show<PopupShopGoldfishCooltime>();
        // The popup keeps asking for the time left, so a new value in the variable moves its
        // display. Minutes are rounded up: 3599 seconds show as 1:00 and 61 as 0:02. Meanwhile the
        // price falls by one.
        popup.Setup(() => left, () => ended++);

        game.Until("残り  1時間00分").Expect("使ったあと 298個");
        left = 61;
        game.Until("残り  0時間02分").Expect("使ったあと 299個");
        left = 0;
        game.Until(() => !popup.IsLive);
        // A rest that runs out by itself closes the popup without the callback; the purchase below
        // calls it once.
        Assert.That(ended, Is.Zero);

        PopupManager.Show<PopupShopGoldfishCooltime>().Setup(() => 10, () => ended++);
        game.Tap("decide").Wait(1);
        Assert.That(ended, Is.EqualTo(1));
    }

    [TestCase(SceneName.Shop, Tutorial.MenuID.Shop)]
    [TestCase(SceneName.Gacha, Tutorial.MenuID.Gacha)]
    public void TheFirstVisitIsExplainedOnce(string scene, Tutorial.MenuID menu)
    {
        using var game = new TestGame(scene, account => account.Tutorials.Menu = 0);

        // Each menu has its own bit. Waiting for it on the server makes sure that the restart
        // finds the visit recorded.
        game.Read().Until(() => game.Account.Tutorials.Menu == 1 << (int)menu);
        game.Restart(scene).Wait(3);
        Assert.That(StoryManager.isPlaying, Is.False);
    }

    [Test]
    public void TheKeeperWhoExplainsTheShopIsntThereTwice()
    {
        using var game = new TestGame(SceneName.Home, account => account.Tutorials.Menu = 0);
        game.Open(SceneName.Shop).Until(() => StoryManager.isPlaying);
        // The keeper's usual line in the shop must wait until the story has been read.
        Assert.That(game.Sees("見るだけなら"), Is.False);

        game.Read().Until("見るだけなら");
    }

    private static int Prime(TestGame game) => game.Account.Purse.Free + game.Account.Purse.Bought;

    [Test]
    public void UnitPlacesWhoseReplyWasLostAreThereInTheNextScene()
    {
        using var game = new TestGame(SceneName.Shop, account => account.Purse.Free = 100);

        // The purchase arrives but its reply doesn't, so the client has to learn of the 105 places
        // on the way home.
        game.Tap("仲間の 枠を ふやす").Until("decide").ServerLossy().Tap("decide").Tap("ホームへ").UntilScene(SceneName.Home);

        Assert.That((UserData.unit_capacity, game.Account.Units.Capacity), Is.EqualTo((105, 105)));
    }

    private static Owned Goods(Account account) => new(account.Stamina.Points, account.Units.Capacity, account.Garden.Plants.Count);

    private static IEnumerable<bool> Packs(TestGame game)
        => game.Find<PopupShopGameMoneyToBuy>().All<BuyItemButton>().Select(row => row.Find<Button>()!.IsEnabled);

    private sealed record Owned(int Stamina, int Slots, int Frames);
}
