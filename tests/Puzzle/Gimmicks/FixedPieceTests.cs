/*
 * Checks the pieces that act from their own cell: gears that carry their neighbours round, pots
 * that pass shots on, balloons that take several hits, bees and ice. Each test draws a small board
 * with Plays.Open, puts a shot into a cell with Land or starts a task directly, and compares the
 * picture that is left. The struck argument of Land names the piece the shot ran into, which the
 * pots, balloons, bees and ice here are given.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

/// <summary>Pieces that stay where they are and move others: gears, tunnels, balloons, honeycombs, ice.</summary>
public class FixedPieceTests
{
    /// <summary>
    /// The gear stands at (3, 2). A sixth of a turn is one cell on the inner ring and two on the
    /// outer: green goes from (2, 1) to (3, 1), red from (2, 0) to (4, 0), and blue from (3, 0) to
    /// (4, 1).
    /// </summary>
    [TestCase("o>>", "....1/...42/...0", TestName = "Gears carry both rings clockwise")]
    [TestCase("<<o", "/.2/.140", TestName = "Gears carry both rings the other way")]
    public void GearsCarryASixthOfATurn(string gear, string after)
    {
        var play = Plays.Open(". . R B", ". . G", $". . . {gear}");
        Assert.That(play.pazzle.RotateFulcrum());
        Assert.That(play.Picture(), Is.EqualTo(after));
    }

    /// <summary>
    /// NUnit combines both ranges into 24 cases. Only even rows are taken, since they have eight
    /// cells and x goes up to 7.
    /// </summary>
    [Test]
    public void GearsLoseNothingAtTheEdges([Range(0, 7)] int x, [Range(0, 4, 2)] int y)
    {
        string[][] rows = [.. Enumerable.Range(0, 5)
            .Select(row => Enumerable.Repeat("R B Y G".Split(' '), 2).SelectMany(four => four).Take(8 - row % 2).ToArray())];
        rows[y][x] = "o>";
        var play = Plays.Open([.. rows.Select(row => string.Join(' ', row))]);
        var gear = play.pazzle[x, y]!;
        var before = play.pazzle.FromAbove().ToHashSet();

        for (var turn = 0; turn < 6; turn++)
        {
            // A plain gear turns only when it is marked, so it is marked before each turn. Six
            // sixths make a full circle, and after each one the same pieces must be there, with
            // pos agreeing with the cell they are in.
            gear.isRotate = true;
            play.pazzle.RotateFulcrum();
            Assert.That(play.pazzle.FromAbove(), Is.EquivalentTo(before));
            Assert.That(play.pazzle.FromAbove(), Has.All.Matches<PazzleBubble>(piece => play.pazzle[piece.pos!.Value] == piece));
        }
    }

    [Test]
    public void PlainGearsWaitForAShotNearby()
    {
        var play = Plays.Open("B . . . . . . .", ". . . . . # .", ". . . . . o>");
        play.Land(color: 1, 0, 1);
        Assert.That(play.Picture(), Is.EqualTo("2/1....0/.....0"), "too far away");

        // Cell (4, 1) touches the gear at (5, 2), so this shot sets it going and is carried along
        // itself.
        play.Land(color: 1, 4, 1);
        Assert.That(play.pazzle[5, 1]?.color, Is.EqualTo(1), "carried from the upper left to the upper right");
    }

    [TestCase("J", TestName = "A hook holds for one more turn when a gear carries off what held it")]
    [TestCase("o>", TestName = "So does another gear")]
    public void WhatAGearLeavesAloneBreaksInTheNextTurn(string left)
    {
        // The gear at (3, 2) carries the block at (5, 2) off to (4, 4), which leaves the piece at
        // (6, 2) without its neighbour. That piece still stands after the first turn and is gone
        // after the second.
        var play = Plays.Open("B", ".", $". . # o>> . # {left}", ".", ".");
        play.Land(color: 1, 1, 0);
        Assert.That(play.Picture(), Is.EqualTo("21/..0/...0..0//....0"));

        play.Land(color: 1, 0, 1);
        Assert.That(play.Picture(), Is.EqualTo("21/1..0/...0//..0"));
    }

    [TestCase(". R R", "//00.00", TestName = "Pots throw a shot out again")]
    [TestCase(". R R/. . B", ".11/..2/00.00", TestName = "A blocked pot throws nothing")]
    [TestCase(". # in", ".00//00.00", TestName = "Pots can't keep a shot for ever")]
    public void ShotsGoThroughPots(string above, string left)
    {
        // Fills up to two rows above, so that the pots are in the third row whatever the case
        // gives.
        var rows = above.Split('/').Append(".").Take(2);
        var play = Plays.Open([.. rows, "in # . o7 #"]);
        play.Land(color: 1, 0, 3, struck: play.pazzle[0, 2]);
        // Land has already run five seconds; these give a shot that was thrown out again time to
        // fly and be answered.
        play.Run(5);
        Assert.That(play.Picture(), Is.EqualTo(left));
        Assert.That(play.phase, Is.Not.AnyOf(Phase.Shooting, Phase.Pazzle));
    }

    [Test]
    public void BalloonsBurstAtTheThirdHitOfTheirColour()
    {
        var play = Plays.Open("B B B B", ".", ". . Ro", ".", "Y");
        var balloon = play.pazzle[2, 2]!;
        Assert.That(play.pazzle.FromBelow().Count(piece => piece.ballon_center == balloon.pos), Is.EqualTo(6));

        Hit(color: 1);
        // A hit in another colour takes no life: two are left after the first hit and still two
        // after this one. The new colour is 2 though the shot was 3, so it need not be the shot's
        // own.
        Hit(color: 3);
        Assert.That((balloon.Balloon_Life, balloon.color), Is.EqualTo((2, 2)), "another colour dyes it");
        Hit(color: 2);
        Assert.That(play.pazzle[1, 1], Is.Not.Null);
        Hit(color: 2);
        Assert.That(play.Picture(), Is.EqualTo("2222"), "nothing is left, and what hung on it has fallen");

        void Hit(int color) => play.Land(color, 3, 2, struck: play.pazzle[2, 3]);
    }

    [Test]
    public void AnyBlastTakesAWholeBalloon()
    {
        var play = Plays.Open("B B B B", ".", ". . Ro", ".");
        // Only one of the six outer pieces is broken, and the rest of the balloon must go with it.
        play.pazzle.Break(play.pazzle[1, 2]!);
        play.Run(1);
        Assert.That(play.Picture(), Is.EqualTo("2222"));
    }

    [TestCase("R+", 3, "2222//////..0", TestName = "A plus bubble that hung on a balloon pays when the same blast reaches it")]
    [TestCase("@", 0, "2222", TestName = "A bomb there goes off")]
    public void BlastsReachWhatHungOnTheirBalloon(string hanging, int shots, string left)
    {
        // The block at (2, 6) tells the cases apart. The first bomb, at (3, 3), doesn't reach it,
        // so it stays under the plus bubble, but a second bomb hanging at (2, 4) takes it too.
        var play = Plays.Open("B B B B", ".", ". . Ro", ". . . @", $". . {hanging}", ".", ". . #");
        var before = play.rule.bubbleRest;
        play.clock.Start(play.pazzle.IEAirBomb(play.pazzle[3, 3]!));
        play.Run(3);
        Assert.That((play.Picture(), play.rule.bubbleRest - before), Is.EqualTo((left, shots)));
    }

    [Test]
    public void BalloonsCanTakeTheColourOfTheShotThatDyesThem()
    {
        var play = Plays.Open("R R R R", ".", ". . Bo", ".");
        play.Land(color: 3, 3, 2, struck: play.pazzle[2, 3]);
        Assert.That(play.pazzle[2, 2]?.color, Is.EqualTo(3));
    }

    [Test]
    public void BeesThrowThreeShots()
    {
        var play = Plays.Open("bee B Y G R B Y G", "B Y G R B Y G", "Y");
        play.Begin();
        play.Run(1);
        var shots = play.rule.bubbleRest;
        play.player.comboCount = 9;
        // A high count is set by hand, so that its loss shows even if the bee's own shots score
        // afterwards.
        play.Land(color: 1, 0, 3, struck: play.pazzle[0, 0]);
        Assert.That(play.player.comboCount, Is.LessThan(9), "lost, though the bee may begin another");

        play.Run(20);
        // Land puts its shot in without throwing it, so the three missing shots are the bee's.
        Assert.That((play.phase, play.rule.beeTurn, play.rule.bubbleRest), Is.EqualTo((Phase.Player, 0, shots - 3)));
    }

    [Test]
    public void IceShattersAsFarAsItHangsTogether()
    {
        var play = Plays.Open("B . . B . B", ". . . . Y");

        // The blue piece at 3 parts the ice into 1 and 2 on one side and 4 on the other, and blue
        // at 5 keeps 6 apart. Only the struck pair shatters.
        foreach (var x in new[] { 1, 2, 4, 6 })
            play.pazzle.Put(BubbleType.Ice, x, 0);

        play.Land(color: 1, 1, 1, struck: play.pazzle[1, 0]);
        Assert.That(play.Picture(), Is.EqualTo("2..2020/....3"));
    }
}
