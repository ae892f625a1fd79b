/*
 * Sends a Newcomer along the guided beginning, from the title through name, first stage and
 * ten-unit draw until it is home, and disturbs it with restarts, failing or slow calls and stray
 * taps. Step does one piece of the road at a time, so a test can step in between; Finish goes the
 * rest. Some tests start later on the road with a prepared account. Runs from the title end in
 * AssertArrived, where a lost step and a repeated one both show.
 */
using Microsoft.Xna.Framework.Input;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Puzzle.Play;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Player;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.App;

/// <summary>A new player's road can't be broken, whatever they tap and whenever game or server go away.</summary>
public class FirstStepsTests
{
    private const int StartUnits = 4;
    private const int GemsAfterTheDraw = 50;

    [Test]
    public void GameThatEndsAtEachStepGoesOn()
    {
        using var game = new TestGame(SceneName.Title);
        var player = new Newcomer(game);

        // Each start gets one step further than the last, and after a saved step the count begins anew.
        for (int steps = 1, saved = 0; !player.IsHome; steps++)
        {
            Assert.That(steps, Is.LessThan(40));
            game.Restart(SceneName.Title);

            // A Step that returns false is tried again and uses up none of the steps this start
            // may take.
            for (var done = 0; done < steps && !player.IsHome;)
                done += player.Step() ? 1 : 0;

            // When flag_main has risen, say from 0 to 1, saved follows and steps is set to 1; the
            // loop then adds one, so the next start takes two steps.
            if (Tutorial.flag_main > saved)
                (saved, steps) = (Tutorial.flag_main, 1);
        }

        AssertArrived(game);
    }

    [TestCase(Tutorial.MainID.CreateUser)]
    [TestCase(Tutorial.MainID.InGame)]
    [TestCase(Tutorial.MainID.Gacha)]
    public void GameThatEndsBetweenAStepAndItsReportNeitherLosesNorRepeatsIt(Tutorial.MainID step)
    {
        using var game = new TestGame(SceneName.Title);
        var player = new Newcomer(game);
        // The slow server leaves a gap between a step's deed and the answer to its report, in
        // which the loop below can catch it and end the game.
        Agree(game).ServerSlow(2);

        while (!IsHalfDone(game.Account))
            player.Step();

        game.Restart(SceneName.Title).TapTitle().Until(() => game.Scene != SceneName.Title);
        // A stored name or cleared stage brings its step back at the next start, though the report
        // was cut off. The draw is caught by the game's own flag, which doesn't outlast the game,
        // so here it must be unset again.
        Assert.That(Tutorial.GetFlag(step), Is.EqualTo(step != Tutorial.MainID.Gacha));

        player.Finish();
        AssertArrived(game);

        bool IsHalfDone(Account account) => step switch
        {
            Tutorial.MainID.CreateUser => account.Profile.Name == Newcomer.Name,
            Tutorial.MainID.InGame => account.Stages.Cleared.Count > 0,
            _ => Tutorial.GetFlag(step),
        };
    }

    /// <summary>
    /// NUnit combines the eight texts with both values of isReplyLost to 16 cases. A text names a
    /// call and which request of it fails. With a lost reply the step has been done, and the game
    /// doesn't know it.
    /// </summary>
    [Test]
    public void GoingHomeAfterAFailedCallNeitherLosesNorRepeatsAStep(
        [Values(
            "ProfileSet 1", "TutorialSet 1", "InGameClear 1", "TutorialSet 2", "TutorialSet 3", "GachaDraw 1", "TutorialSet 4", "any 1")]
        string call,
        [Values] bool isReplyLost)
    {
        using var game = new TestGame(SceneName.Title);
        Agree(game);
        using var line = new BrokenLine(call, isReplyLost);
        new Newcomer(game) { AnswerToFailure = "ホームへ" }.Finish();

        // Without this a call that is no longer made would let the test pass with nothing
        // disturbed.
        Assert.That(line.HasFailed);
        AssertArrived(game);
    }

    [TestCase(CallNames.InGameLog, 6)]
    [TestCase(CallNames.InGameClear, 1)]
    [TestCase(CallNames.TutorialSet, 4)]
    public void GoingHomeAfterAReportThatNeverArrivedRepeatsNeitherStageNorFarewell(string call, int count)
    {
        using var game = new TestGame(SceneName.Title);
        Agree(game);
        using var line = new BrokenLine($"{call} {count}", isReplyLost: false);
        new Newcomer(game) { AnswerToFailure = "ホームへ" }.Finish();

        // The failing request is also the last of its name: after the sixth InGameLog, for
        // example, no seventh may follow on the way home.
        Assert.That((line.HasFailed, line.Requests(call)), Is.EqualTo((true, count)));
        AssertArrived(game);
    }

    [TestCase(1, true, 50, 50)]
    [TestCase(2, true, 50, 50)]
    [TestCase(2, false, 240, 0)]
    public void NobodyIsHeldBackForADrawThatWasMadeOrIsTooDear(int reportedStep, bool hasDrawn, int gems, int gemsLeft)
    {
        using var game = new TestGame(SceneName.Home, account =>
        {
            (account.Tutorials.Step, account.Purse.Free) = (reportedStep, gems);
            account.Stages.Record(1, 1, score: 0);
            // Only the counter speaks of the earlier draw, no units come with it. An account that
            // has drawn must thus end with its 4 units and its 50 gems; 14 units would mean a
            // second draw. The one that hasn't gets its ten for 240 gems.
            account.Counters.Add(MissionGoal.DrawGacha, hasDrawn ? GachaRules.TenDraws : 0);
        });
        new Newcomer(game).Finish();

        Assert.That((game.Account.Tutorials.Step, game.Account.Purse.Free), Is.EqualTo((Tutorials.LastStep, gemsLeft)));
        Assert.That(game.Account.Units.List, Has.Count.EqualTo(hasDrawn ? StartUnits : StartUnits + 10));
    }

    [Test]
    public void RefusedGuidedDrawLeadsOnWithoutIt()
    {
        using var game = new TestGame(SceneName.Home, account =>
        {
            account.Tutorials.Step = 2;
            account.Stages.Record(1, 1, score: 0);
        });
        var player = new Newcomer(game);

        while (!game.Sees("よろしいですか"))
            player.Step();

        // The draw is counted behind the game's back while its question is open, so the game goes
        // on to ask for one that the server now refuses.
        game.Server.Accounts.Change(UserData.user_id, account => account.Counters.Add(MissionGoal.DrawGacha));
        player.Finish();

        Assert.That((game.Account.Tutorials.Step, game.Account.Units.List.Count), Is.EqualTo((Tutorials.LastStep, StartUnits)));
    }

    [TestCase("server off")]
    [TestCase("server lossy")]
    public void EveryCallMayFailFirstAndGoOnWithARetry(string failure)
    {
        using var game = new TestGame(SceneName.Title);
        var player = new Newcomer(game);
        var failures = 0;

        for (var step = 0; !player.IsHome; step++)
        {
            Assert.That(step, Is.LessThan(1000));
            var hasFailed = game.Sees("もう一度");
            failures += hasFailed ? 1 : 0;
            // Every step meets a failing server, except when the retry is offered: then the server
            // works for that one step, so the retry goes through and the next call can fail again.
            game.Do(hasFailed ? "server on" : failure);
            player.Step();
        }

        Assert.That(failures, Is.GreaterThan(10));
        AssertArrived(game.ServerOn());
    }

    [Test]
    public void NothingButWhatTheHandShowsTakesATapOrTheBackKey()
    {
        using var game = new TestGame(SceneName.Title);
        var player = new Newcomer(game);
        HashSet<TutorialPointer> hands = [];
        game.ServerSlow();

        while (!player.IsHome)
        {
            if (player.Hand is { } hand && hands.Add(hand))
            {
                // Outside a stage Current is null, and the two nulls compare as equal.
                var shots = PlayedStage.Current?.Play.rule.bubbleRest;
                var popups = game.World.Root.All<PopupBase>().Count(popup => popup.IsLive);
                TapAllOtherButtons(game, hand);

                Assert.That(player.Hand, Is.SameAs(hand));
                Assert.That(PlayedStage.Current?.Play.rule.bubbleRest, Is.EqualTo(shots));
                Assert.That(game.World.Root.All<PopupBase>().Count(popup => popup.IsLive), Is.EqualTo(popups), game.Driver.Sight.Tell());
            }

            player.Step();
        }

        // Counts the pointers of the whole road, so one that is added, or passes unseen, shows
        // here.
        Assert.That(hands, Has.Count.EqualTo(13));
        AssertArrived(game);
    }

    [TestCase(1, 0)]
    [TestCase(2, 0.7f)]
    public void WildTapsAndBackKeysNeverLeaveTheRoad(int seed, float delay)
    {
        using var game = new TestGame(SceneName.Title);
        var player = new Newcomer(game);
        var random = new Random(seed);
        List<string> scenes = [];
        Agree(game).ServerSlow(delay);

        // Every frame counts: a gap between a talk and its pointer may be a single one.
        player.Meanwhile = () =>
        {
            // Notes a scene when it changes and leaves out loading, so the list reads as the road
            // itself.
            if (game.Scene != SceneName.Loading && game.Scene != scenes.LastOrDefault())
                scenes.Add(game.Scene);

            // After the end everything may be tapped, and a touch that is already down has to
            // finish before another begins.
            if (Tutorial.GetFlag(Tutorial.MainID.End) || game.World.Input.Pointer.IsDown)
                return;

            var buttons = game.Driver.Sight.Visible().OfType<Button>().ToArray();

            if (buttons.Length == 0 || random.Next(4) == 0)
                game.World.Input.PressKey(Keys.Escape);
            else
                player.TapOn(buttons[random.Next(buttons.Length)]);

            game.World.Input.ReleaseKey(Keys.Escape);
        };
        player.Finish();

        Assert.That(
            scenes, Is.EqualTo([SceneName.Home, SceneName.Quest, SceneName.Puzzle, SceneName.Home, SceneName.Gacha, SceneName.Home]));
        AssertArrived(game);
    }

    [Test]
    public void BetweenThePointersTheStageTakesNoMove()
    {
        using var game = new TestGame(SceneName.Quest, account => account.Tutorials.Step = 1);
        var player = new Newcomer(game);

        while (!game.Sees("target"))
            player.Step();

        var play = PlayedStage.Current!.Play;
        game.Do("press target").Wait(2).Expect("はなすと 飛ぶよ");
        Assert.That(play.rule.bubbleRest, Is.EqualTo(20), "holding only aims");

        game.World.Input.MovePointer(game.World.Input.Pointer.Place + new Vector2(45, -30));
        game.Wait(0.3f).Do("release").Until(() => play.rule.bubbleRest == 19).Do("turn");
        var loaded = play.player.bubble;
        // Each of these would leave a trace if it were taken: swapping or shooting changes the
        // bubble or the count, the item sets isItemUsing, the skill opens its question.
        game.Tap("swap").Tap("item1").Tap("skill").Tap("375,500").Back();

        Assert.That((play.player.bubble, play.rule.bubbleRest, play.item.isItemUsing), Is.EqualTo((loaded, 19, false)));
        Assert.That(PopupManager.instance!.IsOpen(), Is.False);
    }

    [Test]
    public void DeclinedSkillIsAskedForAgainAndWhatItLeavesIsPlayedFreely()
    {
        using var game = new TestGame(SceneName.Quest, account => account.Tutorials.Step = 1);
        var player = new Newcomer(game);

        while (!game.Sees("つかう！"))
            player.Step();

        var play = PlayedStage.Current!.Play;
        game.Wait(0.5f);
        // Closing the question is the refusal; the hand must then come back.
        PopupManager.instance!.CloseAll();
        game.Wait(1).Expect("hand");

        // More bubbles than the skill reaches.
        for (var x = 0; x < play.pazzle.RowLength(0); x++)
        {
            for (var y = 0; y < 3; y++)
            {
                if (play.pazzle.IsFree(new(x, y)))
                    play.pazzle.Put(BubbleType.Chara_1, x, y);
            }
        }

        game.Tap("skill").Wait(1).Tap("つかう！").Wait(1).Do("turn").Tap("375,500").Wait(0.1f);
        Assert.That(play.rule.bubbleRest, Is.EqualTo(17));
    }

    /// <summary>Goes from the title to the first question, the player's name.</summary>
    private static TestGame Agree(TestGame game)
        => game.TapTitle().Until("同意する").Wait(0.5f).Tap("同意する").UntilScene(SceneName.Home);

    private static void TapAllOtherButtons(TestGame game, TutorialPointer hand)
    {
        var wanted = game.World.Input.FindAt(hand.WorldPosition)!.Above<Button>();
        var places = game.Driver.Sight.Visible().OfType<Button>().Select(button => button.ToWorld(button.Rect.Centre)).Append(new(8, 600));

        // Asks what a tap at each place would reach, so a place where the wanted button lies on
        // top is left out. ToArray settles the list before the first tap, as taps may change what
        // is in sight.
        foreach (var place in places.Where(place => game.World.Input.FindAt(place)?.Above<Button>() != wanted).ToArray())
            game.Driver.Tap(place.X, place.Y);

        game.Drag("700,640", "50,640", 0.1f).Back().Wait(1);
    }

    private static void AssertArrived(TestGame game)
    {
        var account = game.Account;
        Assert.That((account.Tutorials.Step, account.Profile.Name), Is.EqualTo((Tutorials.LastStep, Newcomer.Name)));
        Assert.That(account.Counters.Ever.Count(MissionGoal.ClearStage), Is.EqualTo(1));
        Assert.That(account.Units.List, Has.Count.EqualTo(StartUnits + 10));
        // Looks at the game's own copy of the gems, where the lines above look at the account.
        Assert.That(UserData.currency_prime, Is.EqualTo(GemsAfterTheDraw));
    }
}
