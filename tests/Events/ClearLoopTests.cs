/*
 * Checks the clear loop event from its rules to its screens. The first tests compute rates and the
 * reward gauge directly. The others drive a whole TestGame: they prepare the event's record, tap
 * buttons by their text, wait for a text or scene to appear, and then compare the saved record,
 * presents or coins. Because play and server answers take time, the waits between taps are part of
 * each test and their order matters.
 */
using Vivevu.App;
using Vivevu.Events;
using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;
using Vivevu.Tests.Play;

namespace Vivevu.Tests.Events;

public class ClearLoopTests
{
    private const EventType Loop = EventType.ClearLoop;

    /// <summary>
    /// The streak's bonus is added to the partner's rate, not multiplied: a streak of 7 adds 0.1,
    /// so 1.5 becomes 1.6 and not 1.65.
    /// </summary>
    [TestCase(3, 1f, 1f)]
    [TestCase(4, 1f, 1.05f)]
    [TestCase(7, 1.5f, 1.6f)]
    [TestCase(9, 2f, 2.1f)]
    [TestCase(10, 2f, 2.2f)]
    public void RatesOfStreakAndPartnerAddUp(int streak, float partner, float total)
        => Assert.That(EventRules.TotalRate(streak, partner), Is.EqualTo(total));

    /// <summary>
    /// Between rewards at 500 and 1,000, 900 points fill (900 - 500) / 500 = 0.8 and miss 100. When
    /// no reward has the next id, the gauge is full but nothing can be claimed.
    /// </summary>
    [TestCase(900, 2, 0.8f, 100, false)]
    [TestCase(1200, 2, 1f, 0, true)]
    [TestCase(1200, 3, 1f, 0, false)]
    [TestCase(1200, 0, 1f, 0, false)]
    public void GaugeRunsFromTheLastRewardToTheNext(int points, int next, float share, int missing, bool canClaim)
    {
        EventClearLoopTable.RewardParam[] rewards = [new(1, 3, 500, 0, 0, 1), new(2, 3, 1000, 0, 0, 1)];
        var progress = LoopProgress.Of(rewards, new(3, 0, 0, 0, points, 0, next, 0));
        Assert.That((progress.Share, progress.Missing, progress.CanClaim), Is.EqualTo((share, missing, canClaim)));
    }

    [Test]
    public void StreakEarnsPointsAndRewardsAndALossEndsOnlyTheStreak()
    {
        using var game = new TestGame();
        // A streak of 4 alone gives 1.05. The partner given here brings it to 1.55 once the team
        // is chosen.
        game.ChangeRecord(Loop, record => record.Count = 4).Give("nakama:44").Enter(Loop).Expect("1.05 倍").ServerSlow();

        game.Tap("走る！").Tap("おまかせ").Tap("閉じる").Until("Menu_Stage_ClearLoop").Until("1.55 倍").Start();
        // Kept before the win, because the score is read from this play afterwards.
        var play = game.Play;
        game.Win();
        var points = EventRules.Points(play.player.score, 1.55f);
        game.Until($"{points:N0}点").Tap("ためる").Tap("うけとる").Until("合計3,000点報酬").Tap("閉じる").Wait(3);
        // The status begins with the streak, now 5, and the banked points. The fourth number is
        // the next reward, 2 since the first has been claimed.
        Assert.That(game.Record(Loop).Status, Is.EqualTo(new[] { 5, points, 0, 2, 1 }));
        Assert.That(game.Account.Presents.List.Count(present => present.Info == game.Event(Loop).Title), Is.EqualTo(1));

        game.Tap("走る！").Start();
        var board = Cells(game);
        game.Until(() => game.Play.phase == Phase.Player).Tap("pause").Tap("もういちど").Tap("あそぶ").UntilScene(SceneName.Puzzle);
        // The puzzle scene is already open, so waiting for its name alone would end at once, with
        // the old board still in place. Seeing the streak at 0 and then the loading first makes
        // sure that the new play is meant.
        game.Until(() => game.Record(Loop).Count == 0).Until(() => SequenceManager.instance!.isLoading).UntilScene(SceneName.Puzzle);
        Assert.That(Cells(game), Is.EqualTo(board), "a retry finds the same board");
        // The streak is gone, so only the partner's rate is left.
        Assert.That(DeliveryDataManager.instance!.GetClearLoopPointRate(), Is.EqualTo(1.5f));

        // Restarting shows that the points were saved, while the streak begins again at its first
        // mile.
        game.Restart().Enter(Loop).Expect($"{points:N0}").Expect("つぎは 地獄の1里目");
    }

    [Test]
    public void WhoGivesUpIsToldThatTheStreakEnds()
    {
        using var game = new TestGame();
        game.ChangeRecord(Loop, record => (record.Count, record.NewPoints) = (4, 3000)).Enter(Loop).Until("うけとれます！").Tap("ためる");
        game.Tap("走る！").Start().Until(() => game.Play.phase == Phase.Player);

        // Quitting, retrying and giving up after a loss each warn about the streak. Going back
        // from the warning must leave the play running, or the next button couldn't be tapped.
        game.Tap("pause").Tap("やめる").Until("連続クリアは 0回に もどります。").Tap("もどる").Tap("もういちど").Until("連続クリアは 0回に");
        game.Tap("もどる").Tap("つづける").Lose().Until("あきらめると 連続クリアは 0回に もどります");
    }

    [Test]
    public void LastRewardIsClaimedAndLaterPointsAreStillBanked()
    {
        using var game = new TestGame();
        var last = game.Tables.ClearLoops.listReward[^1];
        // Puts the points exactly at the last reward, with that one next to be claimed.
        game.ChangeRecord(Loop, record => record.Status = [0, last.point, 0, last.id, 0]).Enter(Loop);
        game.Tap("うけとる").Tap("閉じる").Until("完走！");
        Assert.That(game.Account.Presents.List[^1].Reward.ItemType, Is.EqualTo(PresentType.Unit));

        // With no reward left, 70 more points must still be added to the total, but nothing is
        // offered.
        game.ChangeRecord(Loop, record => record.NewPoints = 70).Open(SceneName.Event).Tap("ためる").Until($"{last.point + 70:N0}");
        Assert.That(game.Sees("うけとる"), Is.False);
    }

    [Test]
    public void LostConnectionAndDoubleTapsBankAndClaimOnce()
    {
        using var game = new TestGame();
        // The first try to bank the points fails without a server, and the retry runs on a slow
        // one.
        game.ChangeRecord(Loop, record => record.NewPoints = 9000).Enter(Loop).Until("ためる").ServerOff().Tap("ためる");
        game.Until("もう一度").ServerOn().ServerSlow().Tap("もう一度").Until("うけとる").Wait(1);

        // Two taps on one spot and a step back follow with no wait between them. The check below
        // allows for one banking of 9,000 points and one claim, which makes reward 2 the next.
        game.Tap("620,456").Tap("620,456").Back().Until("合計3,000点報酬").Wait(1).Back().Until("うけとる");
        Assert.That((game.Record(Loop).Points, game.Record(Loop).NextReward), Is.EqualTo((9000, 2)));
        game.Tap("走る！").Until("次の報酬を\nうけとれます！").Expect("nextReward");
    }

    [Test]
    public void PlayUnderWayWhenTheEventEndsIsStillPaid()
    {
        using var game = new TestGame();
        game.Enter(Loop).Tap("走る！").Start();
        // Holds the account as it was before the play, to compare the coins with later.
        var before = game.Account;

        // Moves the clock past the event's end in the middle of play. A retry is refused, but the
        // running play can go on and must be paid when won.
        game.Clock("+14d").Until(() => game.Play.phase == Phase.Player).Tap("pause").Tap("もういちど").Tap("あそぶ").Until("できません");
        game.Tap("もどる").Tap("つづける").Win().Until("イベント終了").Tap("確認").UntilScene(SceneName.Home);

        Assert.That(game.Account.Purse.Coins, Is.GreaterThan(before.Purse.Coins));
        Assert.That(
            game.Account.Presents.List.Where(present => present.Info == game.Event(Loop).Title), Is.Not.Empty, "the rewards of its points");
        game.Open(SceneName.Event).Tap("previous").Tap("この イベントへ").Until("走る！").Wait(3).Expect("つぎは 地獄の1里目");
        Assert.That(game.Sees("イベント終了"), Is.False, "the next run is open");
    }

    /// <summary>
    /// Reads four rows of seven cells. An empty cell gives null, so gaps are compared as well as
    /// bubbles.
    /// </summary>
    private static BubbleType?[] Cells(TestGame game)
        => [.. from y in Enumerable.Range(0, 4) from x in Enumerable.Range(0, 7) select game.Play.pazzle[x, y]?.Type];
}
