/*
 * Checks how the game ends: by its own call, after a lost connection, by being closed in mid-shot,
 * and by the question that the back key dismisses. The tests drive a whole game and look at
 * HasQuit, at the server's account or at what is on the screen.
 */
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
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

    /// <summary>
    /// The connection is lost at three different points: logging in, fetching what the menu needs,
    /// and starting a stage.
    /// </summary>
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

        // The back key must not count as an answer to this message.
        game.Until("終了する").Wait(1).Back().Wait(1);
        Assert.That(game.HasQuit, Is.False);

        game.Tap("終了する").Until(() => game.HasQuit);
    }

    [TestCase("server on")]
    [TestCase("server slow 1")]
    [TestCase("server lossy")]
    [TestCase("tap pause")]
    public void WhoeverClosesTheGameWhileTheWinningShotFliesKeepsTheWin(string meanwhile)
    {
        const int ScoreStage = 10;
        using var game = new TestGame().Reach(ScoreStage).Stage(ScoreStage).Do("turn");
        // The added points alone reach the top progress of 3. The shot still scores, hence a
        // result above 100,000.
        game.Find<PazzleView>().Play.player.AddScore(100_000);
        // The shot is fired first, then the disturbance follows, and the restart comes while the
        // win may still be on its way.
        game.Do("autoplay 1").Do(meanwhile).Restart();

        Assert.That(game.Account.Stages.Cleared[ScoreStage].Score, Is.GreaterThan(100_000));
        Assert.That(UserData.GetStageProgress(ScoreStage), Is.EqualTo(3));
        // Sending the win again after the restart must not count it twice.
        Assert.That(game.Account.Counters.Ever.Count(MissionGoal.ClearStage), Is.EqualTo(1));
    }

    [Test]
    public void TheNextQuestionTakesTheBackKeyAgain()
    {
        using var game = new TestGame().ServerOff();
        game.Tap("メニュー").Until("終了する").ServerOn().Tap("もう一度").UntilScene(SceneName.MenuList);

        // The earlier message ignored the back key. This question, opened after it, must close on
        // it again.
        StaticFunctions.QuitCheck();
        game.Wait(1).Back().Wait(1);

        Assert.That(game.Sees("アプリ終了"), Is.False);
    }
}
