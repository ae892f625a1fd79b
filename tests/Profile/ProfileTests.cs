/*
 * Plays the profile screen through its buttons and text fields, and checks both what the player
 * sees and what the server's account holds afterwards. Each test prepares the account, opens a
 * scene, and then acts as one chain of taps, typing and waits. Several switch the server to slow
 * just before a request, so that anything done too early, while the answer is still on its way,
 * shows up.
 */
using Vivevu.App;
using Vivevu.Profile;
using Vivevu.Rules.Features;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Profile;

public class ProfileTests
{
    [Test]
    public void NameStopsAtItsLimitAndAnAbandonedEditIsForgotten()
    {
        using var game = new TestGame(SceneName.Profile, account => account.Profile.Name = "あ");

        game.Tap("change").Until("1/10文字").Wait(0.5f).Type("やめた").Tap("やめる").Wait(0.5f);
        // The count is 1 again, so the three characters typed before leaving are gone.
        game.Tap("change").Until("1/10文字").Wait(0.5f);
        Assert.That(game.Find<GameButton>().IsEnabled, Is.False, "nothing has changed yet");

        // One character plus eleven typed makes twelve, and the last two are cut off.
        game.ServerSlow().Type("いうえおかきくけこさし").Expect("10/10文字").Tap("OK").Until("「あいうえおかきくけこ」に変更しました。");
        Assert.That(game.Account.Profile.Name, Is.EqualTo("あいうえおかきくけこ"));
    }

    [Test]
    public void MessageLosesItsLineBreaks()
    {
        using var game = new TestGame(SceneName.Profile, account => account.Profile.Message = "や");

        // The carriage return and both line feeds are dropped, so や and the three typed characters
        // count as 4.
        game.Tap("ediot").Wait(0.5f).Type("あ\r\nまた\n").Expect("4/30文字").Tap("OK").Until("メッセージを変更しました。");

        Assert.That(game.Account.Profile.Message, Is.EqualTo("やあまた"));
    }

    [Test]
    public void ADoubleTapStillOpensAFormToTypeInto()
    {
        using var game = new TestGame(SceneName.Profile, account => account.Profile.Name = "あ");

        game.TapTwice("change", apart: 0.3f).Wait(0.5f).Type("い").Expect("2/10文字");
    }

    [TestCase("change")]
    [TestCase("ediot")]
    public void FilteredTextIsNotSent(string button)
    {
        using var game = new TestGame(SceneName.Profile, account => account.Profile.Name = account.Profile.Message = "あ");

        // The extra second after the refusal gives a wrongly sent request time to reach the
        // account.
        game.Tap(button).Wait(0.5f).Type("a@b.com").Tap("OK").Until("不適切な文字が含まれています。").Wait(1);

        Assert.That((game.Account.Profile.Name, game.Account.Profile.Message), Is.EqualTo(("あ", "あ")));
    }

    [Test]
    public void OnlyADecidedBackgroundIsKept()
    {
        using var game = new TestGame(SceneName.Profile, account => account.Profile.Background = 1);

        game.Tap("backGroundChange").Tap("さかさ川").Back().Wait(0.5f);
        // Deciding at once after reopening must keep 1; a 1 that changed here would mean the
        // abandoned choice was remembered.
        game.Tap("backGroundChange").Tap("決定").Wait(1);
        Assert.That(game.Account.Profile.Background, Is.EqualTo(1));

        // Going back while the answer is still due must neither lose the choice nor leave the list
        // open.
        game.ServerSlow().Tap("backGroundChange").Tap("こだま竹林").Tap("決定").Back().Wait(2).Expect("こだま竹林");
        Assert.That((game.Account.Profile.Background, game.Sees("Profile_BGList")), Is.EqualTo((3, false)));
    }

    [Test]
    public void FirstNamingCannotBeLeftAndKeepsTheScreenBusyToItsEnd()
    {
        using var game = new TestGame(SceneName.Home, account => account.Profile.Message = "");
        game.Open(PopupProfileInput.FirstNaming).Wait(0.5f).Back().Back().Wait(0.5f).Expect("0/10文字");

        // This wait also ends as soon as the screen stops being busy. If that happened before the
        // message appeared, the next line would fail.
        game.ServerSlow().Tap("なまえ").Type("コハゼ").Tap("OK").Until(() => !TapGuard.IsScreenBusy || game.Sees("に設定しました。"));

        game.Expect("「コハゼ」に設定しました。");
        Assert.That((game.Account.Profile.Name, game.Account.Profile.Message), Is.EqualTo(("コハゼ", ProfileRules.DefaultMessage)));
    }

    [Test]
    public void PartnerChosenInTheListShowsOnTheCardEvenOnASlowLine()
    {
        using var game = new TestGame(SceneName.Profile);

        game.Give("nakama:50").Tap("お供を かえる").UntilScene(SceneName.Unit).ServerSlow().Tap("unit_50").UntilScene(SceneName.Profile);

        game.Expect("ズィンバ").Back().UntilScene(SceneName.MenuList);
        Assert.That(game.Account.Units.Find(game.Account.Units.Party.Partner)!.Kind, Is.EqualTo(50));
    }
}
