/*
 * Checks the rules around the board: bonuses, stars, limits on shots and time, continues and
 * combos. The bonus tests call FinishBonus directly, while the others build a PazzleManager from a
 * small board and read its rule, player and phase. Scene stands in for the screen, counting the
 * questions for a continue and switching the pause.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class RuleTests
{
    /// <summary>
    /// The rate holds for the whole rest, not just for what is above a step: 5 pay 50 each, 6 pay
    /// 100 each, 11 pay 250 each and 16 pay 300 each.
    /// </summary>
    [TestCase(0, 0)]
    [TestCase(5, 250)]
    [TestCase(6, 600)]
    [TestCase(10, 1000)]
    [TestCase(11, 2750)]
    [TestCase(16, 4800)]
    public void WhatIsLeftPaysMoreTheMoreItIs(int rest, int bonus) => Assert.That(FinishBonus.ForRest(rest), Is.EqualTo(bonus));

    /// <summary>
    /// A score on the limit already earns the star, and a cleared stage has one star even with no
    /// score, far below scoreS1.
    /// </summary>
    [TestCase(0, 1)]
    [TestCase(1999, 1)]
    [TestCase(2000, 2)]
    [TestCase(3999, 2)]
    [TestCase(4000, 3)]
    public void ClearedStageEarnsStarsByItsScore(int score, int stars)
    {
        var stage = StageText.Board("R");
        (stage.scoreS1, stage.scoreS2, stage.scoreS3) = (1000, 2000, 4000);
        var play = new PazzleManager(new PazzleOrder(stage), new Random(1));
        play.player.AddScore(score);
        Assert.That(play.ClearLevel, Is.EqualTo(stars));
    }

    /// <summary>
    /// Of 20000 points, rank 10 pays 5 percent, rank 25 pays 7 and rank 40 pays 9. Below 10 there
    /// is nothing.
    /// </summary>
    [TestCase(9, 0)]
    [TestCase(10, 1000)]
    [TestCase(25, 1400)]
    [TestCase(40, 1800)]
    public void RankPaysAShare(int rank, int bonus) => Assert.That(FinishBonus.ForRank(20000, rank), Is.EqualTo(bonus));

    /// <summary>
    /// Halves go to the even number: 15 times 1.5 is 22.5 and gives 22, while 13 times 1.5 is 19.5
    /// and gives 20.
    /// </summary>
    [TestCase(15, 1.5f, 22)]
    [TestCase(13, 1.5f, 20)]
    [TestCase(20, 1, 20)]
    public void DropExchangeStagesStretchTheirLimit(int rest, float level, int shots)
    {
        var order = new PazzleOrder(StageText.Board("R")) { EventType = EventType.DropExchange, EventLevel = level };
        order.Stage.rest = rest;
        Assert.That(new PazzleManager(order, new Random(1)).rule.bubbleRest, Is.EqualTo(shots));
    }

    [Test]
    public void ShotsRunOutAndCanBeBought()
    {
        var scene = new Scene();
        var data = StageText.Board("R B R B");
        data.rest = 1;
        var play = new PazzleManager(new PazzleOrder(data), new Random(2), scene);
        play.Begin();
        play.Run(1);
        Assert.That(play.player.bubbleNext, Is.Null, "no bubble waits that can't be thrown");

        play.player.Aim(new(-1, 1));
        play.player.OnShot();
        play.Run(5);
        // Five seconds have run, yet the question comes only once; the play then waits in Continue
        // for an answer.
        Assert.That(scene.Asked, Is.EqualTo(1));
        Assert.That(play.phase, Is.EqualTo(Phase.Continue));

        play.OnContinue();
        play.Run(1);
        Assert.That(play.phase, Is.EqualTo(Phase.Player));
        Assert.That(play.rule.bubbleRest, Is.EqualTo(Const.continueBubble));
    }

    [Test]
    public void ClockRunsOnlyWhileThePlayerIsToMove()
    {
        var data = StageText.Board("R B R B");
        (data.isRest, data.isTime, data.time) = (false, true, 20);
        var scene = new Scene();
        var play = new PazzleManager(new PazzleOrder(data), new Random(2), scene);
        play.Begin();
        play.Run(3);
        // The tolerance covers the moments before the first move, when the clock stands still.
        Assert.That(play.rule.timeLimit, Is.EqualTo(17).Within(0.5f));

        scene.IsPaused = true;
        play.Run(3);
        Assert.That(play.rule.timeLimit, Is.EqualTo(17).Within(0.5f));

        scene.IsPaused = false;
        // About 17 seconds are left, so 18 more are sure to use them up.
        play.Run(18);
        Assert.That(play.phase, Is.EqualTo(Phase.Continue));
    }

    [Test]
    public void CombosGrowWithEachScoringTurn()
    {
        var play = Plays.Open("R R . B B . G G", "", "", "Y Y Y Y");
        play.Begin();
        play.Run(1);
        // Red and then blue each complete three in the top row, so both turns score.
        play.Land(1, 2, 0);
        play.Land(2, 5, 0);
        Assert.That(play.player.comboCount, Is.EqualTo(2));

        // This red has no partner left, and a turn without a score sets the count back to zero.
        play.Land(1, 0, 0);
        Assert.That(play.player.comboCount, Is.Zero);
    }

    private sealed class Scene : IPazzleScene
    {
        public int Asked { get; private set; }

        public bool IsPaused { get; set; }

        /// <summary>
        /// Gives no answer itself, so the test decides when to call OnContinue.
        /// </summary>
        public void AskContinue(PazzleManager play) => Asked++;
    }
}
