using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Events;

public class DropExchangeTests
{
    private const EventType Exchange = EventType.DropExchange;
    private const int CoinOffer = 3;

    [Test]
    public void EachLevelDropsItemsThatTheShopTakes()
    {
        using var game = new TestGame();
        game.Enter(Exchange);

        foreach (var (name, level, first) in ((string, float, int)[])[("ふつう", 1, 1), ("難問", 0.7f, 11), ("鬼ムズ", 0.5f, 21)])
        {
            game.Tap(name).Start();
            Assert.That(DeliveryDataManager.instance!.GetStageId(), Is.InRange(first, first + 9));
            Assert.That(game.Play.order.EventLevel, Is.EqualTo(level));
            game.Win();
        }

        var before = game.Account;
        Assert.That(before.Items.Count(PresentType.Event, 1), Is.EqualTo(3 + 4 + 6));

        game.ServerSlow().Tap("交換所").Tap($"offer_{CoinOffer}").Tap("plus").Tap("plus").Tap("交換する").Until("交換完了").Tap("とじる").Until("49個まで");
        Assert.That((game.Account.Purse.Coins, game.Account.Items.Count(PresentType.Event, 1)), Is.EqualTo((before.Purse.Coins + 1000, 5)));
        Assert.That(UserData.currency_game, Is.EqualTo(game.Account.Purse.Coins));

        game.Restart().Enter(Exchange).Tap("交換所").Until("49個まで").Wait(1).Back().Until("鬼ムズ").Wait(1).Back().UntilScene(SceneName.Home);
    }

    [Test]
    public void BonusPartnerFindsMore()
    {
        using var game = new TestGame();
        game.Give("nakama:37").Enter(Exchange).Tap("ふつう").Tap("おまかせ").Tap("閉じる").Until("2 倍").Start().Expect("×2").Win();
        Assert.That(game.Account.Items.Count(PresentType.Event, 1), Is.EqualTo(6));
    }

    [Test]
    public void RefusedExchangeAndEmptyShopLeadBackToTheTop()
    {
        using var game = new TestGame();
        game.Give("event:1", 8).Enter(Exchange).Tap("交換所").Tap($"offer_{CoinOffer}").Tap("plus");

        game.ChangeRecord(Exchange, record => record.Exchanged = game.Tables.Exchanges.ToDictionary(row => row.Id, row => row.ExchangeRest));
        game.Tap("交換する").Until("交換失敗").Tap("確認").Until("鬼ムズ");
        Assert.That(game.Account.Items.Count(PresentType.Event, 1), Is.EqualTo(8));

        game.Tap("交換所").Tap("閉じる").Until("鬼ムズ");
    }

    [Test]
    public void LastDayCountsDownAndTheEndLeadsHome()
    {
        using var game = new TestGame();
        game.Enter(Exchange).Expect("このイベントは2031年07月23日 23時に終了します。");
        game.Clock("+13d").Until("残り時間 03:59:00", 90).Clock("+4h").Until("残り時間 00:00:00").Tap("確認").UntilScene(SceneName.Home);
    }
}
