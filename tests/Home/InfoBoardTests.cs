using Vivevu.Engine;
using Vivevu.Home;

namespace Vivevu.Tests.Home;

public class InfoBoardTests : WorldTests
{
    [Test]
    public void PanelsGoRoundByThemselves()
    {
        var board = Board(panels: 3);
        var seen = new List<int>();
        board.Turned = seen.Add;
        Driver.Wait(board.autoTime * 4.5f);
        Assert.That(seen, Is.EqualTo(new[] { 1, 2, 0, 1 }));
        Assert.That(board.board[1].Position.X, Is.Zero, "the panel has come to rest in the middle");
    }

    [TestCase(-30, 0)]
    [TestCase(-120, 1)]
    [TestCase(120, 2)]
    public void AStrokeTurnsOnePanel(int way, int index)
    {
        var board = Board(panels: 3);
        Driver.Drag("375,667", $"{375 + way},667", 0.3f);
        Driver.Wait(2);
        Assert.That((board.Index, board.board[index].Position.X), Is.EqualTo((index, 0f)));
    }

    [Test]
    public void ASinglePanelStaysWhereItIs()
    {
        var board = Board(panels: 1);
        Driver.Drag("375,667", "175,667", 0.3f);
        Driver.Wait(board.autoTime * 2);
        Assert.That((board.board[0].Position.X, board.board[0].IsActive), Is.EqualTo((0f, true)));
    }

    private InfoBoardScroller Board(int panels)
    {
        var board = World.Root.Add(new InfoBoardScroller(step: 750) { Size = new(750, 200), Position = new(0, 0) });
        board.Show([.. Enumerable.Range(0, panels).Select(_ => new Node { Size = new(600, 200) })]);
        return board;
    }
}
