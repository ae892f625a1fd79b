/*
 * Checks how chains lock the pieces they reach, open at their keyholes and give the pieces back.
 * Boards are written as stage text and read by Plays.Read; then a shot is put beside a keyhole
 * with Land, or a single task is started on the play's clock. Results are read from Picture, where
 * a digit is a piece's colour and a dot an empty cell, or from the lock flags of the pieces.
 */
namespace Vivevu.Tests.Puzzle;

public class ChainTests
{
    private const string TwoKeyholes = """
        shots: 20
        board:
        R   R   B   G   .   .   Y   Y
          .   R   .   .   .   Y   .
        chains:
        .
        =   =k  .   .   .   =k
        """;

    [Test]
    public void ChainBreaksAfterItsLastKeyhole()
    {
        var play = Plays.Read(TwoKeyholes);
        Assert.That(play.pazzle.listChains, Has.Count.EqualTo(1));
        Assert.That(play.Picture(), Is.EqualTo("1124..33/0100030"), "the chain fills its whole row");

        // Odd rows stand half a cell to the right, so cell (1, 2) touches (0, 1) and (1, 1), and
        // the shot meets the left keyhole.
        play.Land(color: 1, 1, 2);
        Assert.That(play.pazzle.listChains, Has.Count.EqualTo(1), "the shot opens one keyhole, and is spent");
        Assert.That(play.Picture(), Is.EqualTo("1124..33/0100030"), "what is locked doesn't match");

        play.Land(color: 1, 6, 2);
        Assert.That(play.pazzle.listChains, Is.Empty);
        Assert.That(play.Picture(), Is.EqualTo("1124..33/.1...3"), "only the chain's own pieces leave");

        play.Land(color: 1, 0, 1);
        Assert.That(play.Picture(), Is.EqualTo("..24..33/.....3"), "what it held matches again");
    }

    [TestCase("/", "xxxx..../xxx..../xxx...../xx...../xx....../x....../x.......",
        TestName = "A chain to the lower left locks its left side")]
    [TestCase("\\", "...xxxxx/...xxxx/....xxxx/....xxx/.....xxx/.....xx/......xx",
        TestName = "A chain to the lower right locks its right side")]
    public void SlantingChainsLockTheirUpperSide(string chain, string locked)
    {
        var row = "R B R B R B R B";
        // Odd rows hold seven pieces, so the first letter and its space are cut off. Each cell has
        // to be filled, because the lookup below reads lock_chain without a check for null.
        var rows = string.Join('\n', Enumerable.Range(0, 7).Select(y => y % 2 == 0 ? row : row[2..]));
        var board = Plays.Read($"shots: 9\nboard:\n{rows}\nchains:\n. . . {chain}\n. . {chain}k").pazzle;

        var found = string.Join('/', Enumerable.Range(0, 7).Select(y
            => string.Concat(Enumerable.Range(0, board.RowLength(y)).Select(x => board[x, y]!.lock_chain ? 'x' : '.'))));

        Assert.That(found, Is.EqualTo(locked));
    }

    [Test]
    public void LightningOpensTheKeyholesOfItsRow()
    {
        var play = Plays.Read("shots: 9\nboard:\nR B R B R B R B\nZ\nchains:\n.\n= . =k . =k");
        play.clock.Start(play.pazzle.IEGimmickLightning(0, 1));
        play.Run(3);
        Assert.That(play.pazzle.listChains, Is.Empty);
    }

    [Test]
    public void KeyholesThatFallTakeTheirChainAlong()
    {
        var play = Plays.Read("shots: 9\nboard:\nR B R B R B R B\nR B\nchains:\n.\n= =k");
        play.pazzle.Break(play.pazzle[1, 1]!);
        // Break is called outside a turn here, so the chain check is started by hand.
        play.clock.Start(play.pazzle.IECheckChain_Lock());
        play.Run(3);
        Assert.That(play.pazzle.FromAbove().Any(piece => piece.lock_chain), Is.False);
    }
}
