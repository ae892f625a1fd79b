using Vivevu.App;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

/// <summary>
/// The model for tests of screens: play by taps, then compare the server's account before and after, and look whether
/// the screen tells the same.
/// </summary>
public class StagePaymentTests
{
    [Test]
    public void StartCostsStaminaAndTheClearPays()
    {
        using var game = new TestGame(SceneName.Quest);
        var before = game.Account;

        StartFirstStage(game);
        Assert.That(game.Account.Stamina.Points, Is.EqualTo(before.Stamina.Points - StaminaRules.PlayPrice));
        Assert.That(UserData.stamina, Is.EqualTo(game.Account.Stamina.Points));

        var play = Play(game);
        game.Autoplay().Until("つぎへ", 60).Wait(10);

        var after = game.Account;
        var coins = after.Purse.Coins - before.Purse.Coins;
        var drops = game.Tables.Drops[(0, 0, 1)];
        Assert.That(coins, Is.InRange(drops.MinCoin, drops.MaxCoin * 2), "the sub units may add a little");
        Assert.That(after.RankExp, Is.GreaterThan(before.RankExp));
        Assert.That((after.Stages.Cleared[1].Stars, after.Stages.Cleared[1].Score), Is.EqualTo((StageRules.MostStars, play.player.score)));

        game.Expect($"{coins:#,0}").Open(SceneName.Home).Expect($"{after.Purse.Coins:#,0}");
    }

    [Test]
    public void WithoutStaminaNoStageStarts()
    {
        using var game = new TestGame(SceneName.Quest);
        game.Change(account => account.Stamina = new() { Points = 0, CountedAt = game.Now });

        game.Tap("stage_1").Until("スコア 6,000 以上獲得").Tap("あそぶ").Until("Caution_Stamina").Wait(3);

        Assert.That(game.Scene, Is.EqualTo(SceneName.Quest));
        Assert.That(game.Account.Play.Key, Is.Empty);
    }

    [Test]
    public void ContinueTakesTheFreeCurrencyFirstAndThePlayGoesOn()
    {
        const int Free = 4, Bought = 100;
        using var game = new TestGame(SceneName.Quest, account => (account.Purse.Free, account.Purse.Bought) = (Free, Bought));

        StartFirstStage(game).Lose().Until("つづけますか").Tap("つづける").Wait(5);

        var purse = game.Account.Purse;
        Assert.That((purse.Free, purse.Bought), Is.EqualTo((0, Free + Bought - StageRules.ContinuePrice)));
        Assert.That(UserData.currency_prime, Is.EqualTo(purse.Bought));
        Assert.That(Play(game).phase, Is.EqualTo(Phase.Player));
    }

    [Test]
    public void GivingUpCostsNothingMoreAndPaysNothing()
    {
        using var game = new TestGame(SceneName.Quest);
        StartFirstStage(game);
        var before = game.Account;

        game.Lose().Until("つづけますか").Tap("あきらめる").UntilScene(SceneName.Quest);

        Assert.That(game.Account.Purse, Is.EqualTo(before.Purse).UsingPropertiesComparer());
        Assert.That(game.Account.Stages.Cleared, Is.Empty);
    }

    [Test]
    public void RetryCostsStaminaAgainAndBeginsAnew()
    {
        using var game = new TestGame(SceneName.Quest);
        var before = game.Account;
        var bubbles = Play(StartFirstStage(game)).rule.bubbleRest;
        Assert.That(Play(game.Shoot(0, 0)).rule.bubbleRest, Is.EqualTo(bubbles - 1));

        game.Tap("pause").Tap("もういちど").Until("はじめから").Tap("あそぶ");
        UntilFirstShot(game.Until(() => game.Scene != SceneName.Puzzle));

        Assert.That(game.Account.Stamina.Points, Is.EqualTo(before.Stamina.Points - (2 * StaminaRules.PlayPrice)));
        Assert.That((Play(game).rule.bubbleRest, Play(game).player.score), Is.EqualTo((bubbles, 0)));
    }

    private static PazzleManager Play(TestGame game) => game.Find<PazzleView>().Play;

    private static TestGame StartFirstStage(TestGame game) => UntilFirstShot(game.Tap("stage_1").Tap("あそぶ"));

    private static TestGame UntilFirstShot(TestGame game)
        => game.UntilScene(SceneName.Puzzle).Until(() => Play(game).phase == Phase.Player);
}
