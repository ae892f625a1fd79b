using Vivevu.App;
using Vivevu.Home;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Home;

public class HomeBannerTests
{
    [Test]
    public void BannersTurnAfterThreeSecondsOfRestAndAMovingOneTakesNoTap()
    {
        using var game = new TestGame(SceneName.Home);
        var roll = game.Find<MenuActionManager>().Find<SelectableDramroll>()!;
        game.Wait(3);
        Assert.That(roll.currentId, Is.Zero, "the first stays longer");

        game.Until(() => roll.currentId == 1, 2.1f).Tap("375,1132").Wait(3);
        Assert.That((game.Scene, roll.currentId), Is.EqualTo((SceneName.Home, 1)));

        game.Wait(0.8f);
        Assert.That(roll.currentId, Is.EqualTo(2));
    }

    [TestCase(-30, 0)]
    [TestCase(-120, 1)]
    [TestCase(-500, 1)]
    [TestCase(120, -1)]
    public void AShortStrokeTurnsOneBanner(int way, int steps)
    {
        using var game = new TestGame(SceneName.Home);
        var roll = game.Find<MenuActionManager>().Find<SelectableDramroll>()!;
        game.Drag("600,1132", $"{600 + way},1132").Wait(1);
        Assert.That((game.Scene, roll.currentId), Is.EqualTo((SceneName.Home, (steps + roll.arrayMax) % roll.arrayMax)));
    }
}
