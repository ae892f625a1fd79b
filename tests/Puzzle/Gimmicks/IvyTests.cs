/*
 * Checks how far vines reach along their rows, when they vanish, and in which order they are cut.
 * The board comes from stage text with one ivy entry for each row, and Cells turns the vines' Back
 * into whole bubble widths to compare.
 */
using Vivevu.Rules.Puzzle;

namespace Vivevu.Tests.Puzzle;

public class IvyTests
{
    [Test]
    public void VinesReachTheLastPieceOfTheirRowAndLeaveAnEmptyOne()
    {
        var play = Plays.Read("""
            shots: 20
            ivy: 1 2 1
            board:
            R   R   R   R   B   B   B   B
              .   .   G   G   G   G   G
            Y   Y   .   .   .   .   .   .
            """);
        // The numbers are the empty cells of each row: none in the first, two before the greens,
        // and six after the two yellows.
        Assert.That(Cells(play), Is.EqualTo(new[] { 0, 2, 6 }));

        play.Land(color: 3, 2, 2);
        Assert.That(Cells(play), Is.EqualTo(new[] { 0, 2 }), "the third row is empty");

        play.clock.Start(play.pazzle.IEIvyBreak(1));
        Assert.That(play.pazzle.listIvys.Select(ivy => ivy.PosY), Is.EqualTo(new[] { 0 }), "the lowest is cut first");
    }

    private static IEnumerable<int> Cells(PazzleManager play)
        => play.pazzle.listIvys.Select(ivy => (int)MathF.Round(ivy.Back / play.pazzle.BubbleWidth));
}
