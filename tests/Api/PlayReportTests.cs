/*
 * Plays whole stages in the running game and breaks the connection at chosen moments, to check
 * that the report of a win or a defeat reaches the account exactly once or is dropped for good.
 * Begin enters a stage or an event, autoplay or a forced loss ends it, and Leave goes home or
 * restarts the game, both of which must deliver a report still waiting. BrokenLine spoils a single
 * call, while ServerOff cuts off all of them until ServerOn. Results are read from the server's
 * account and not from the screen.
 */
using Vivevu.App;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Tests.Events;
using Vivevu.Tests.Play;
using Vivevu.Tests.Play.Impatience;

namespace Vivevu.Tests.Api;

/// <summary>What a play has won or cost arrives, however the line breaks, and whether the player goes home or closes the game.</summary>
public class PlayReportTests
{
    /// <summary>
    /// Passed to the game as a command, not compared with a call name: this case switches the whole
    /// server off.
    /// </summary>
    private const string Away = "server off";
    private const int Stage = 3;

    /// <summary>
    /// With InGameClear only the reply is lost, so the server has already counted the win and a
    /// repeated report must not count again. With the server off the report never arrived, and the
    /// repeat has to bring it.
    /// </summary>
    [TestCase(EventType.None, CallNames.InGameClear, true)]
    [TestCase(EventType.None, Away, false)]
    [TestCase(EventType.None, Away, true)]
    [TestCase(EventType.MiniMap, Away, false)]
    [TestCase(EventType.MiniMap, CallNames.InGameClear, true)]
    [TestCase(EventType.DropExchange, CallNames.InGameClear, false)]
    [TestCase(EventType.DropExchange, Away, true)]
    [TestCase(EventType.ClearLoop, CallNames.InGameClear, false)]
    [TestCase(EventType.ClearLoop, Away, true)]
    public void AWinArrivesOnce(EventType type, string lost, bool isClosed)
    {
        using var game = new TestGame();
        Begin(game, type);
        // Read after Begin, so coins that come from getting to the stage don't pass for the
        // reward.
        var coins = game.Account.Purse.Coins;

        using var line = lost == CallNames.InGameClear ? new BrokenLine($"{lost} 1", isReplyLost: true) : null;
        game.Autoplay();

        if (line is null)
            game.Do(lost);

        // The retry button shows that the report has failed. The server comes back before the
        // player leaves, so that leaving can deliver it.
        game.Until("もう一度", 60).Wait(1).ServerOn();
        Leave(game, isClosed);

        var account = game.Account;
        // Each kind of play leaves its win in another place: stars of a stage, stars in the
        // event's record, event items or the length of a streak.
        var won = type switch
        {
            EventType.None => account.Stages.Cleared[Stage].Stars,
            EventType.MiniMap => game.Record(type).Stages[1].Stars,
            EventType.DropExchange => account.Items.Count(PresentType.Event, 1),
            _ => game.Record(type).Count,
        };

        Assert.That(won, Is.Positive);
        Assert.That(account.Purse.Coins, Is.GreaterThan(coins));
        // Positive winnings would also fit a win counted twice; this count of exactly 1 rules that
        // out.
        Assert.That(account.Counters.Ever.Count(MissionGoal.ClearStage), Is.EqualTo(1));
        Balances.CompareCurrencies(account);
        Balances.CompareItems(account);
        Balances.CompareUnits(account);
        Balances.CompareProgress(account);
    }

    [Test]
    public void ALostLogOfATurnStopsNobody()
    {
        using var game = new TestGame();
        Begin(game, EventType.None);
        using var line = new BrokenLine($"{CallNames.InGameLog} 1", isReplyLost: false);

        game.Autoplay();

        // HasFailed proves that the log was really lost. Without it, a missing retry dialog would
        // say nothing.
        Assert.That((line.HasFailed, game.Sees("もう一度")), Is.EqualTo((true, false)));
    }

    [Test]
    public void ALostReportOfAReadPageStopsNobody()
    {
        // Clearing the flags makes the explanation pages unread again, so one opens with the stage
        // and closing it sends a report.
        using var game = new TestGame(prepare: account => Array.Clear(account.Tutorials.Gimmicks));
        game.Reach(Stage).Stage(Stage).Until("閉じる").Wait(1).ServerOff().Tap("閉じる").Wait(2);

        Assert.That(game.Sees("もう一度"), Is.False);
        // The server is still off here, and yet a turn and the pause menu must work.
        game.Do("turn").Hold("pause", 0.2f).Until("ひとやすみ", 1);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void ADefeatArrivesToo(bool isClosed)
    {
        using var game = new TestGame();
        // Starts from a streak of 4, since a streak of zero at the end proves a defeat only if it
        // wasn't zero before.
        game.ChangeRecord(EventType.ClearLoop, record => record.Count = 4);
        Begin(game, EventType.ClearLoop);

        game.Lose().Until("あきらめる").ServerOff().Tap("あきらめる").Until("もう一度").Wait(1).ServerOn();
        Leave(game, isClosed);

        Assert.That(game.Record(EventType.ClearLoop).Count, Is.Zero, "the streak is over");
    }

    /// <summary>
    /// Status 200 with a body that isn't the game's must not pass for a delivered report. The
    /// report meets it either at its first sending or when it is repeated on the way home; both end
    /// in the system error, and the restart still delivers the win.
    /// </summary>
    [TestCase(false)]
    [TestCase(true)]
    public void ThePageOfAStrangeNetworkIsNoAnswer(bool isOnTheWayHome)
    {
        LoggedErrors.Expect("can't be used");
        using var game = new TestGame();
        Begin(game, EventType.None);
        game.Autoplay();

        if (isOnTheWayHome)
            game.ServerOff().Until("もう一度", 60).Wait(1).ServerOn();

        using (new BrokenLine($"{CallNames.InGameClear} 1", isReplyLost: false, status: 200))
        {
            if (isOnTheWayHome)
                game.Tap("ホームへ");

            game.Until("システムエラー", 60);
        }

        game.Restart();
        Assert.That(game.Account.Stages.Cleared.ContainsKey(Stage));
    }

    /// <summary>
    /// After 502 or 408 the player is asked again and the second try delivers the win. After 500
    /// the report is given up: the way home is free, but the stage stays uncleared. In each case no
    /// stored report may remain.
    /// </summary>
    [TestCase(502, true)]
    [TestCase(408, true)]
    [TestCase(500, false)]
    public void AServerThatRefusesAReportIsNotAskedForEver(int status, bool isAskedAgain)
    {
        LoggedErrors.Expect($"status {status}");
        using var game = new TestGame();
        Begin(game, EventType.None);
        game.Autoplay().ServerOff().Until("もう一度", 60).Wait(1).ServerOn();

        using (new BrokenLine($"{CallNames.InGameClear} 1", isReplyLost: false, status))
        {
            game.Tap("ホームへ");

            if (isAskedAgain)
                game.Wait(2).Until("もう一度").Wait(1).Tap("もう一度");

            game.UntilScene(SceneName.Home);
        }

        Assert.That(game.Account.Stages.Cleared.ContainsKey(Stage), Is.EqualTo(isAskedAgain));
        Assert.That(new SystemFilePlayEnd().Load(), Is.False);
    }

    [TestCase(false, "データが 見つかりませんでした")]
    [TestCase(true, "ごのデータは既に引き継ぎ済みです")]
    public void WhoeverTakesThePlaceOfALostPlayerGetsNoneOfIt(bool hasMoved, string reason)
    {
        using var game = new TestGame();
        Begin(game, EventType.None);
        game.Autoplay().ServerOff().Until("もう一度", 60).Wait(1).ServerOn();

        game.Server.Accounts.Change(UserData.user_id, account =>
        {
            // Moving the account makes this device's key invalid. While the old key's hash is
            // kept, the server can tell that the data was moved; with the hashes cleared it only
            // knows of no such player.
            account.Credentials.MoveTo("another device");

            if (!hasMoved)
                account.Credentials.LeftKeyHashes.Clear();
        });

        game.Restart(SceneName.Title).TapTitle().Until(reason).Wait(1).Tap("はじめから").Until("同意する").Wait(1).Tap("同意する");
        game.Until("初めにユーザー名", 30);

        // game.Account is now the newcomer's. The lost player's unsent win must neither be counted
        // for them nor wait in the file.
        Assert.That(game.Account.Counters.Ever.Count(MissionGoal.ClearStage), Is.Zero);
        Assert.That(new SystemFilePlayEnd().Load(), Is.False);
    }

    /// <summary>
    /// Each kind needs its own way in: the normal stage must first be reached, the mini map's
    /// prologue must count as seen, and the other two start from a button of their own. Any type
    /// but the first three is handled as ClearLoop.
    /// </summary>
    private static void Begin(TestGame game, EventType type)
    {
        if (type == EventType.None)
            game.Reach(Stage).Stage(Stage);
        else if (type == EventType.MiniMap)
            game.ChangeRecord(type, record => record.IsPrologueSeen = true).Enter(type).Tap("stage_1").Start();
        else
            game.Enter(type).Tap(type == EventType.DropExchange ? "ふつう" : "走る！").Start();

        // Sixty more bubbles and 120 more seconds give autoplay room to finish the stage.
        game.Play.rule.bubbleRest += 60;
        game.Play.rule.timeLimit += 120;
    }

    private static void Leave(TestGame game, bool isClosed)
    {
        if (isClosed)
            game.Restart();
        else
            game.Tap("ホームへ").UntilScene(SceneName.Home).Wait(2);
    }
}
