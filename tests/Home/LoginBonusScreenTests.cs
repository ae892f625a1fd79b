using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Home;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Home;

public class LoginBonusScreenTests
{
    [Test]
    public void ThePartnerGreetsWithEverySet()
    {
        using var game = new TestGame();
        game.Clock("+24h").Restart().Until("Home_LoginBounus");
        var popup = game.Find<PopupLoginBounus>();
        var sets = 0;

        for (; popup.IsLive && sets < 5; sets++)
            game.Wait(3).Tap("screen").Wait(1);

        Assert.That(sets, Is.InRange(2, 4));
        Assert.That(game.Sound.Played.Count(cue => cue is "VOICE_001_0003" or "VOICE_001_0004"), Is.EqualTo(sets));
    }

    [Test]
    public void TheBackgroundShowsThoughTheServerGoesAwayAfterItsReply()
    {
        using var game = new TestGame(SceneName.MenuList);
        var presents = game.Account.Presents.Waiting(game.Now).Count();

        game.Clock("+24h").ServerSlow().Tap("ホーム").Until(() => game.Account.Presents.Waiting(game.Now).Count() > presents);
        game.ServerOff().Until("タップで つぎへ").Wait(1);

        Assert.That(Pictures.Shared.Find("bg_popup_loginbonus"), Is.Not.Null);
    }

    [Test]
    public void NoticesReadAtTheLoginLeaveTheBadge()
    {
        using var game = new TestGame(SceneName.MenuList);
        DeliveryDataManager.instance!.SetFromTitleFlag(true);
        game.Open(SceneName.Home).Until("PopupInfoListPanel").Wait(1);
        var badge = game.World.Root.All<RoundButton>().First(button => button.Text == "お知らせ").Badge;
        var unread = badge.Text;

        game.Tap("PopupInfoListPanel").Wait(1).Tap("もどる").Wait(1).Tap("閉じる").Until(() => badge.Text != unread, seconds: 3);
    }
}
