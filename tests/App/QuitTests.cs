using Vivevu.App;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.App;

public class QuitTests
{
    [Test]
    public void TheSceneKeepsItsPicturesUntilTheProgramHasEnded()
    {
        using var game = new TestGame().Give("nakama:44").Do("partner 44").Open(SceneName.Quest);

        // A few frames still follow, and in any of them the partner may blink.
        StaticFunctions.Quit();
        game.Wait(8);

        Assert.That(game.HasQuit);
        Assert.That(LoggedErrors.Take(), Is.Empty);
    }

    [TestCase(SceneName.Title, "", TestName = "{m}(login)")]
    [TestCase(SceneName.Home, "メニュー", TestName = "{m}(download)")]
    [TestCase(SceneName.Quest, "stage_1", TestName = "{m}(board)")]
    public void AfterALostConnectionOnlyItsButtonEndsTheGame(string scene, string control)
    {
        using var game = new TestGame();
        game.Open(scene).Wait(1).ServerOff();

        if (scene == SceneName.Title)
            game.TapTitle();
        else
            game.Tap(control);

        game.Until("終了する").Wait(1).Back().Wait(1);
        Assert.That(game.HasQuit, Is.False);

        game.Tap("終了する").Until(() => game.HasQuit);
    }

    [Test]
    public void TheNextQuestionTakesTheBackKeyAgain()
    {
        using var game = new TestGame().ServerOff();
        game.Tap("メニュー").Until("終了する").ServerOn().Tap("もう一度").UntilScene(SceneName.MenuList);

        StaticFunctions.QuitCheck();
        game.Wait(1).Back().Wait(1);

        Assert.That(game.Sees("アプリ終了"), Is.False);
    }
}
