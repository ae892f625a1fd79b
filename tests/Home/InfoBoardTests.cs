using Vivevu.Engine;
using Vivevu.Home.Menus;
using Vivevu.StageSelect;
using Vivevu.Ui;

namespace Vivevu.Tests.Home;

public class InfoBoardTests : WorldTests
{
    [Test]
    public void PanelsGoRoundByThemselves()
    {
        var board = Board(panels: 3);
        var seen = new List<int>();
        Driver.Wait(board.autoTime / 2);

        for (var turn = 0; turn < 4; turn++)
        {
            Driver.Wait(board.autoTime);
            seen.Add(board.Indicator!.page);
        }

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

    [TestCase(80, 1)]
    [TestCase(-80, 0)]
    public void HighPanelsTurnUpwardsToTheirEnd(int way, int index)
    {
        var board = Board(panels: 1, verInfoNum: 2);
        Driver.Drag("375,667", $"375,{667 + way}", 0.3f);
        Driver.Wait(2);
        Assert.That((board.verticalIndex, board.board[0].Position.Y), Is.EqualTo((index, index * 200f)));
    }

    [TestCase(40, 0)]
    [TestCase(150, 1)]
    public void ChapterPagesSnapVerticallyToo(int way, int index)
    {
        var pages = World.Root.Add(new ChapterScroller { Size = new(750, 800), IsHorizontal = false, IsVertical = true, horInfoNum = 0 });
        pages.Content.Size = new(750, 1600);
        Driver.Wait(2);
        Driver.Drag("375,667", $"375,{667 - way}", 0.3f);
        Driver.Wait(2);
        Assert.That((pages.verticalIndex, pages.VerticalPosition), Is.EqualTo((index, (float)index)));
    }

    [Test]
    public void ABadgePulsesOnceItShowsAndAgainAfterHiding()
    {
        var badge = World.Root.Add(new Node { IsActive = false, Children = [new NotificationAnim()] });

        for (var showing = 0; showing < 2; showing++)
        {
            badge.IsActive = true;
            Driver.Wait(1);
            Assert.That(badge.Scale.X, Is.EqualTo(1).Within(0.02));
            Driver.Wait(1);
            Assert.That(badge.Scale.X, Is.EqualTo(1.5).Within(0.02));
            badge.IsActive = false;
        }
    }

    private InfoBoardScroller Board(int panels, int verInfoNum = 0)
    {
        var dots = new PageControll("dot", "dot_on");
        var board = World.Root.Add(new InfoBoardScroller(step: 750) { Size = new(750, 200), Indicator = dots, verInfoNum = verInfoNum });
        board.Show([.. Enumerable.Range(0, panels).Select(_ => new Node { Size = new(600, 200) })]);
        return board;
    }
}
