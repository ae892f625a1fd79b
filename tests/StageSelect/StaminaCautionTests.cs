using Vivevu.App;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.StageSelect;

public class StaminaCautionTests
{
    [Test]
    public void HealCostsWhatThePopupShows()
    {
        using var game = PlayWithoutStamina(prime: 50);

        game.Expect("20").Expect("30").Tap("回復する").Until("確認");

        Assert.That((game.Account.Purse.Free, game.Account.Stamina.Points), Is.EqualTo((30, 10)));
    }

    [Test]
    public void PlayerWhoCannotPayIsToldAndAskedAgain()
    {
        using var game = PlayWithoutStamina(prime: 19);

        game.Expect("1 不足").Tap("回復する").Until("閉じる").Tap("閉じる").Until("回復する");

        Assert.That((game.Account.Purse.Free, game.Account.Stamina.Points), Is.EqualTo((19, 0)));
    }

    [Test]
    public void DecliningLeadsBackToTheStartPopup()
    {
        using var game = PlayWithoutStamina(prime: 50);

        game.Wait(1).Back().Until("あそぶ").Expect("ステージ  1");

        Assert.That(game.Account.Purse.Free, Is.EqualTo(50));
    }

    private static TestGame PlayWithoutStamina(int prime)
    {
        var game = new TestGame(SceneName.Quest);
        var now = game.Now;
        game.Change(account => (account.Purse.Free, account.Stamina.Points, account.Stamina.CountedAt) = (prime, 0, now));
        return game.Tap("stage_1").Until("あそぶ").Tap("あそぶ").Until("回復する");
    }
}
