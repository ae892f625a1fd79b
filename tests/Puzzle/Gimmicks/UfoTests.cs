/*
 * Checks one move of the UFOs. Three are seated by hand, and IEUFOMove is run alone on the clock,
 * without a shot or a turn.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class UfoTests
{
    [Test]
    public void OneUfoHopsEachTurnAndLeavesARainbowBelowIt()
    {
        var play = Plays.Open(". . B B . Y Y");
        play.pazzle.SetBubble(play.resources.CreateBubble(0, play.pazzle.MathPosition(0, 0), isUFO: true), 0, 0);
        play.pazzle[2, 0]!.isUFO = play.pazzle[5, 0]!.isUFO = true;
        play.clock.Start(play.pazzle.IEUFOMove());
        play.Run(2);

        var seats = play.pazzle.FromAbove().Where(piece => piece.isUFO).ToList();
        Assert.That(seats, Has.Count.EqualTo(3));
        // The UFOs at 2 and 5 each have one neighbour to hop to. Either may go, so the test counts
        // seats and doesn't name the one that changed.
        Assert.That(seats.Count(seat => seat.Type == BubbleType.Rainbow), Is.EqualTo(1));
        Assert.That(play.pazzle[0, 0]!.isUFO, "nobody sits beside it");
    }
}
