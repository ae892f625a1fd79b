/*
 * Checks single rules of the puzzle board on tiny boards written as text, where each string is a
 * row. A test opens a board, lands a bubble or starts one routine on the play's clock, and
 * compares what is left as a picture. In a picture, digits are colours, 0 is a piece without one,
 * dots are gaps and slashes part the rows; empty cells at the end are left out. Steps that take
 * time need Run before the result can be read.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class BoardTests
{
    /// <summary>
    /// Each case lands a red bubble, colour 1, at column x and row y, counted from 0. "R B" with a
    /// shot at 2, 0 leaves "121", since two reds apart do not burst.
    /// </summary>
    [TestCase("R R", 2, 0, "", TestName = "Three of a colour burst")]
    [TestCase("R B", 2, 0, "121", TestName = "Fewer stay")]
    [TestCase("R R/. B", 2, 0, "", TestName = "What hung on them falls")]
    [TestCase("R R . B/. . B/. . . B", 2, 0, "...2/..2/...2", TestName = "What hangs elsewhere stays")]
    [TestCase("R R+ R!", 3, 0, "", TestName = "Coloured pieces burst along")]
    [TestCase("R R/# . []", 2, 0, "/0", TestName = "A rock stays in the air, a box falls")]
    [TestCase("R R/. #/. . Y", 2, 0, "/.0/..3", TestName = "A rock holds what hangs on it")]
    [TestCase("R # R R", 1, 1, "10", TestName = "A rock parts a colour")]
    [TestCase("B B R R %", 2, 1, "22..1", TestName = "A rainbow takes the colour of a burst")]
    [TestCase("R . * . R B/R . . . B", 1, 0, ".....2/....2", TestName = "A star takes a whole colour, and what hung on it")]
    [TestCase("J . J J R", 5, 0, "...011", TestName = "Hooks can't hold each other")]
    [TestCase("B Z . Y/#/#", 2, 0, "/0/0", TestName = "Lightning empties its row, and no other")]
    [TestCase("@ Z . Y/. . . # #", 2, 0, "/...00", TestName = "Lightning sets off a bomb")]
    [TestCase("?? . B", 1, 0, "..2", TestName = "A search is spent together with the shot")]
    [TestCase("? . B B", 1, 0, "1122", TestName = "An unknown bubble shows its colour")]
    public void BoardAnswersARedShot(string board, int x, int y, string left)
    {
        var play = Plays.Open(board.Split('/'));
        play.Land(color: 1, x, y);
        Assert.That(play.Picture(), Is.EqualTo(left));
    }

    [Test]
    public void AirBombsBreakAllWithinTwoSteps()
    {
        var play = Plays.Open("B B @ . Y Y R R");
        // The bomb sits in column 2 and reaches two steps, so columns 0 to 4 are emptied, the
        // landed bubble included. The yellow in column 5 is just out of reach.
        play.Land(color: 1, 3, 0, struck: play.pazzle[2, 0]);
        Assert.That(play.Picture(), Is.EqualTo(".....311"));
    }

    [Test]
    public void TimerBombsEndThePlayAtTheirLastTurn()
    {
        var play = Plays.Open("@t B");

        for (var turn = 1; turn <= 9; turn++)
        {
            // Looked at before each countdown, so the flag must still be down after eight turns
            // and up after the ninth.
            Assert.That(play.rule.TrapFlag, Is.False, $"before turn {turn}");
            play.clock.Start(play.pazzle.IETimerCountDown());
            play.Run(4);
        }

        Assert.That(play.rule.TrapFlag);
    }

    [Test]
    public void ChameleonsTakeTheColoursOfTheBoardInTurn()
    {
        var play = Plays.Open("R~ B G");
        var chameleon = play.pazzle[0, 0]!;
        var seen = new List<int>();

        for (var turn = 0; turn < 4; turn++)
        {
            play.pazzle.ChangeChameleonBubble();
            seen.Add(chameleon.color);
        }

        // The colours to choose from shrink from 1, 2, 4 to 2, 4 once the chameleon has left red,
        // which is why 2 comes twice at the start.
        Assert.That(seen, Is.EqualTo(new[] { 2, 2, 4, 2 }), "red was its own alone, and is gone once it has changed");
    }

    [Test]
    public void BonusLosesAShotEachTurnAndBecomesPlain()
    {
        var play = Plays.Open("+5 B B");
        var bonus = play.pazzle[0, 0]!;

        for (var left = 4; left >= 1; left--)
        {
            play.clock.Start(play.pazzle.IEChangeBonusBubble());
            Assert.That(bonus.bonus_count, Is.EqualTo(left));
        }

        // The fifth turn uses up the last shot. The piece then turns into a plain bubble of colour
        // 2, the only colour on this board.
        play.clock.Start(play.pazzle.IEChangeBonusBubble());
        Assert.That((bonus.Type, bonus.isTrap), Is.EqualTo((BubbleType.Chara_2, false)));
    }

    [Test]
    public void RainbowsPassTheColourOn()
    {
        var play = Plays.Open("R R . % R R % R");
        // Columns 0 to 2 burst and turn column 3 red, which bursts with 4 and 5 and turns column 6
        // red. Columns 6 and 7 are then only two reds, so they stay.
        play.Land(color: 1, 2, 0);
        Assert.That(
            play.Picture(), Is.EqualTo("......11"), "the first rainbow turns red and bursts with its neighbours, which colours the second");
    }

    [Test]
    public void LinesBurstInWaves()
    {
        var play = Plays.Open("R R R R .", "B");
        play.pazzle.Put(BubbleType.Chara_1, 4, 0);
        play.SetPhase(Phase.Pazzle);
        Assert.That(play.Picture(), Does.StartWith("1111/"), "the landed bubble goes first");

        // One and a half waits fall between two waves, so exactly one more bubble has gone. The B
        // in the second row keeps the slash in the picture, which pins the length of the first.
        play.Run(1.5f * Const.waitForConnect);
        Assert.That(play.Picture(), Does.StartWith("111/"));
    }

    /// <summary>
    /// Rows are shifted by half a bubble, so the cells above and below lie at x - 1 and x in an
    /// even row, but at x and x + 1 in an odd one. The order is top to bottom, then left to right,
    /// and cells outside the board are left out.
    /// </summary>
    [Test]
    public void NeighboursComeInReadingOrder()
    {
        var board = Plays.Open("R", "", "", "", "").pazzle;

        Assert.That(
            board.GetNearPoints(3, 2, 1), Is.EqualTo(new Point[] { new(2, 1), new(3, 1), new(2, 2), new(4, 2), new(2, 3), new(3, 3) }));
        Assert.That(
            board.GetNearPoints(3, 1, 1), Is.EqualTo(new Point[] { new(3, 0), new(4, 0), new(2, 1), new(4, 1), new(3, 2), new(4, 2) }));
        Assert.That(board.GetNearPoints(0, 0, 1), Is.EqualTo(new Point[] { new(1, 0), new(0, 1) }));
        // A distance of 2 gives the ring of 12 alone; with the inner six it would be 18.
        Assert.That(board.GetNearPoints(3, 2, 2), Has.Count.EqualTo(12));
    }

    [Test]
    public void LongBoardsShowTheirLowestRows()
    {
        var rows = Enumerable.Repeat("Y B", 10).Append("R R").ToArray();
        var play = Plays.Open(rows);
        // Eleven rows move the board by two bubble heights, and ten rows, once the last has burst,
        // by one. Nine rows therefore fit without moving.
        Assert.That(play.pazzle.Position.Y, Is.EqualTo(Const.defaultArrayPosY + 2 * Const.bubbleSizeY).Within(0.001f));

        play.Land(color: 1, 2, 10);
        Assert.That(play.pazzle.Position.Y, Is.EqualTo(Const.defaultArrayPosY + Const.bubbleSizeY).Within(0.001f));
    }

    /// <summary>
    /// The goal follows from the data: targets make a rescue stage, a score makes a score stage,
    /// and with both at 0 the board must be cleared.
    /// </summary>
    [TestCase("R R []", 0, 0, true, TestName = "Traps may stay on a board that must be cleared")]
    [TestCase("R R . B", 0, 0, false, TestName = "A plain bubble may not")]
    [TestCase("R R . B!", 1, 0, false, TestName = "Rescue targets must be freed")]
    [TestCase("R R! . B", 1, 0, true, TestName = "The others may stay then")]
    [TestCase("R R . B", 0, 200, true, TestName = "A score is enough on a score stage")]
    public void StageIsWon(string board, int targets, int score, bool isWon)
    {
        var data = StageText.Board(board);
        (data.helpCount, data.scoreClear) = (targets, score);
        var play = new PazzleManager(new PazzleOrder(data), new Random(1));
        play.pazzle.Put(BubbleType.Chara_1, 2, 0);
        // The second bubble touches the first from the row below, so the reds are connected before
        // the phase is set and burst within the ten units of time that are run.
        play.pazzle.Put(BubbleType.Chara_1, 2, 1);
        play.SetPhase(Phase.Pazzle);
        play.Run(10);
        Assert.That(play.isClear, Is.EqualTo(isWon));
    }
}
