/*
 * Tests what explains the game to a player: popups of pages, first visits to a menu, the pointer
 * that leaves one control to tap, and the countdown that rests beneath pages and stories. What has
 * been seen is kept in the account's Tutorials, so tests of something new clear the part they need
 * first. Some then restart the game to see whether the explanation stays away.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Puzzle.Play;
using Vivevu.Server.Player;
using Vivevu.StageSelect;
using Vivevu.Stories;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.App;

public class TutorialTests
{
    private const string PiecePage = "あたらしい しかけ";
    private const int TimedStageWithPieces = 20;

    [Test]
    public void PagesCanBeClosedOnlyAfterTheLastWasSeen()
    {
        using var game = new TestGame();
        var ends = 0;
        // An unknown name or number opens nothing and doesn't call back either, as ends still has
        // to be 1 after the one real popup.
        Assert.That((Tutorial.OpenPopup("nothing", () => ends++), Tutorial.OpenPopup(99, () => ends++)), Is.EqualTo((false, false)));
        Assert.That(Tutorial.OpenPopup("gacha", () => ends++));

        game.Wait(1).Back().Wait(1).Expect("とびらを あけると");
        Assert.That(game.Sees("閉じる"), Is.False);

        // Swiping to the last page unlocks the closing button, which then also serves on the first
        // page.
        game.Drag("550,740", "200,740").Until("10回 まとめて").Tap("left").Until("とびらを あけると").Wait(0.5f).Tap("閉じる").Wait(1);
        Assert.That((ends, PopupManager.instance!.IsOpen()), Is.EqualTo((1, false)));
    }

    [Test]
    public void EveryMenuExplainsItselfOnceAndEveryPageHasItsPicture()
    {
        using var game = new TestGame(SceneName.MenuList, account => account.Tutorials.Menu = 0);
        var host = game.World.Scenes.Lasting;

        foreach (var menu in Enum.GetValues<Tutorial.MenuID>())
        {
            var visit = host.Run(Tutorial.IEFirstVisit(menu));
            game.Wait(1);
            Assert.That(visit.IsRunning, $"{menu} shows something");

            game.Read();
            // The menus come in ascending order from an empty mask, so after each one all bits up
            // to its own are set: for value 2 that is (2 << 2) - 1 = 7.
            Assert.That(game.Account.Tutorials.Menu, Is.EqualTo((2 << (int)menu) - 1));
            Assert.That(host.Run(Tutorial.IEFirstVisit(menu)).IsRunning, Is.False);
        }

        foreach (var page in TutorialTableManager.instance!.GetGimmicks())
        {
            Tutorial.OpenPopup(page.id);
            game.Until(PiecePage).Read();
        }
    }

    [Test]
    public void PointerLeavesOnlyItsControlToTapAndPutsItBack()
    {
        using var game = new TestGame();
        List<string> taps = [];
        // The pointed control must end at its old index among the children and at its old place on
        // the screen, also inside a scaled parent.
        var row = game.World.Scenes.Stage.Children[0].Add(new Row { Order = 5, Scale = new(0.8f) });
        GameButton[] buttons = [.. "甲乙丙".Select(name => row.Add(new GameButton($"{name}", clicked: () => taps.Add($"{name}"))))];
        game.Wait(0.1f);
        var places = buttons.Select(button => button.WorldPosition).ToArray();

        Tutorial.PointAt(buttons[1]);
        // This pointer comes while the first still stands and has to be dropped, not kept for
        // later: otherwise the tap on 甲 below would find its button shut.
        TutorialTargetUI.On(buttons[2]).PlayTutorial();
        game.Wait(0.5f).Expect("hand").Tap($"{places[0].X},{places[0].Y}").Tap($"{places[2].X},{places[2].Y}");
        Assert.That(Tutorial.IsPlayTutorialUI());
        Assert.That(buttons[1].WorldPosition.X, Is.EqualTo(places[1].X).Within(0.01f));

        game.Tap("乙").Wait(0.1f).Tap("甲");
        Assert.That(taps, Is.EqualTo(["乙", "甲"]));
        Assert.That(row.Children, Is.EqualTo(buttons));
        Assert.That(buttons.Select(button => button.WorldPosition), Is.EqualTo(places));

        Tutorial.PointAt(buttons[0]);
        row.IsActive = false;
        game.Wait(0.1f);
        Assert.That(game.Sees("_panel_"), Is.False, "a control that is hidden takes its sheet along");
    }

    [Test]
    public void NewPlayerIsWelcomedOnTheMapAndShownTheFirstStageAgainAndAgain()
    {
        using var game = new TestGame(SceneName.Quest, account => account.Tutorials.Step = 1);
        game.Until("手が あったかい").Read().Expect("hand").Tap("stage_1").Until("あそぶ").Wait(1);
        Assert.That(game.Find<StageFaces>().All<TiledImage>().Count(), Is.EqualTo(3), "the first board has three colours");
        // Closing the stage's popup without playing must bring the hand back to the map.
        PopupManager.instance!.CloseAll();

        game.Wait(1).Expect("hand").Tap("stage_1").Tap("あそぶ").UntilScene(SceneName.Puzzle);
        Assert.That((StoryManager.isPlaying, game.Sees("hand")), Is.EqualTo((false, false)));
    }

    [Test]
    public void DoubleTapOnNextLeavesTheLastPageOpen()
    {
        using var game = new TestGame();
        game.Do("pages stage_barrier").Wait(1);
        var next = game.Driver.Sight.Visible().OfType<GameButton>().Single(button => button.Text == "つぎへ").WorldPosition;

        // Both taps go to the remembered place, so the second lands there whatever the page shows
        // by then.
        game.Tap($"{next.X},{next.Y}").Tap($"{next.X},{next.Y}").Wait(1).Expect("たりないときは").Tap("閉じる");
    }

    [Test]
    public void CountdownRestsUnderPiecePagesAndStories()
    {
        using var game = new TestGame(SceneName.Home, account => Array.Clear(account.Tutorials.Gimmicks));
        game.Reach(TimedStageWithPieces).ServerSlow().Stage(TimedStageWithPieces).Until(PiecePage);
        var rule = PlayedStage.Current!.Play.rule;
        var seconds = rule.timeLimit;

        while (TapGuard.IsScreenBusy)
        {
            game.Wait(0.1f);

            if (game.Sees("閉じる"))
                game.Back();
        }

        game.Do("story tutorial 2 1").Until("ことばだ。").Wait(3);
        // More than 3 seconds have gone by under pages and story, yet the countdown may have moved
        // by 0.3 at most; once the story is read, two seconds must take more than 1.5 from it.
        Assert.That(rule.timeLimit, Is.EqualTo(seconds).Within(0.3f));

        game.Read().Wait(2);
        Assert.That(rule.timeLimit, Is.LessThan(seconds - 1.5f));
    }

    [Test]
    public void NewPiecesAreExplainedOnceAlsoAfterARestart()
    {
        using var game = new TestGame(SceneName.Home, account => Array.Clear(account.Tutorials.Gimmicks));
        game.Reach(14).ServerSlow().Stage(14).Until(PiecePage);

        while (TapGuard.IsScreenBusy)
            game.Read();

        // The account must know of the pages before the restart, else the second visit would
        // explain them again.
        Assert.That(game.Account.Tutorials.Gimmicks[0], Is.Not.Zero);

        game.Restart().Stage(14).Until("はじめ！").Wait(3);
        Assert.That(game.Sees(PiecePage), Is.False);
    }

    [Test]
    public void GateIsExplainedOnceAlsoAfterARestart()
    {
        using var game = new TestGame(SceneName.Home, StandBeforeTheGate);
        game.Open(SceneName.Quest).Until("ドレルモの 門です。").Read();

        game.Restart(SceneName.Quest).Wait(2);
        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    private static void StandBeforeTheGate(Account account)
    {
        // Menu 0 makes the gate new to this account, and the eight cleared stages bring the player
        // up to it.
        account.Tutorials.Menu = 0;

        for (var stage = 1; stage <= 8; stage++)
            account.Stages.Record(stage, 1, score: 0);
    }
}
