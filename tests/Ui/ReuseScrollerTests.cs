/*
 * Scrolls a list that covers thousands of rows with a handful of cells, in both directions and
 * both orders. Show fills row n with n * 10, so a cell's content can be checked against its
 * dataIndex. Setting CellData lays out the cells at once and goes to the start; changes made
 * within the list show only after ReloadData.
 */
using Vivevu.Engine;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Tests.Ui;

public class ReuseScrollerTests : WorldTests
{
    [TestCase(Direction.Vertical, false)]
    [TestCase(Direction.Vertical, true)]
    [TestCase(Direction.Horizontal, false)]
    [TestCase(Direction.Horizontal, true)]
    public void AWindowOverTenThousandRowsNeedsAFewCells(Direction direction, bool isReversed)
    {
        var list = Show(10_000, direction, isReversed);
        // The head is the end where row 0 lies: 1 for a plain vertical or a reversed horizontal
        // list, otherwise 0. It lets share count from row 0 in all four cases.
        var head = isReversed == (direction == Direction.Horizontal) ? 1 : 0;

        // The content is about 2.2 million long, so the step from 0.1 to 0.1001 is about 220, a
        // single row, while the others are leaps that replace all the cells.
        foreach (var share in new[] { 0f, 0.1f, 0.1001f, 1, 0.5f, 0 })
        {
            list.NormalizedPosition = new Vector2(head == 1 ? 1 - share : share);
            World.Step();
            AssertWindowIsCovered(list, direction);
        }

        Assert.That(list.Made, Is.LessThan(8));
    }

    /// <summary>
    /// The paddings give 10 + 30 = 40, a row 200 and a gap 20. Five rows make 40 + 5 * 200 + 4 * 20
    /// = 1120.
    /// </summary>
    [TestCase(0, 40)]
    [TestCase(1, 240)]
    [TestCase(5, 1120)]
    public void TheContentIsAsLongAsItsRows(int rows, float length)
        => Assert.That(Show(rows, Direction.Vertical, false).Content.Size.Y, Is.EqualTo(length));

    [Test]
    public void AReloadKeepsThePlaceUnlessItIsAskedToReset()
    {
        var list = Show(100, Direction.Vertical, false);
        list.VerticalPosition = 0.5f;
        World.Step();
        var first = list.cells[0].dataIndex;
        Assert.That(first, Is.Positive);

        // The value changes within the list, so the same first cell must keep its index and show
        // 777 after the reload.
        list.CellData[first] = 777;
        list.ReloadData(false);
        Assert.That((list.cells[0].dataIndex, ((Cell)list.cells[0]).Shown), Is.EqualTo((first, 777)));

        // The two rows left are 460 long and fit into the window of 600, so the old place no
        // longer exists and both rows are shown.
        list.CellData.RemoveRange(2, 98);
        list.ReloadData(false);
        Driver.Wait(1);
        Assert.That(list.cells.Select(cell => cell.dataIndex), Is.EqualTo(new[] { 0, 1 }));

        // A new list, unlike a reload with false, goes back to the top, where the vertical
        // position is 1.
        list.CellData = [1, 2, 3, 4, 5, 6, 7];
        Assert.That(list.cells[0].dataIndex, Is.Zero);
        Assert.That(list.VerticalPosition, Is.EqualTo(1));
    }

    private static void AssertWindowIsCovered(List list, Direction direction)
    {
        var (from, to) = (float.MaxValue, float.MinValue);

        foreach (var cell in list.cells)
        {
            Assert.That(((Cell)cell).Shown, Is.EqualTo(cell.dataIndex * 10));
            // The cells lie in the moving content, so their corners go through world places to
            // become comparable with the window.
            var (low, high) = (list.ToLocal(cell.ToWorld(cell.Rect.Min)), list.ToLocal(cell.ToWorld(cell.Rect.Max)));
            from = Math.Min(from, direction == Direction.Vertical ? low.Y : low.X);
            to = Math.Max(to, direction == Direction.Vertical ? high.Y : high.X);
        }

        // A gap or a padding may show at the edges, but no more.
        Assert.That(from, Is.LessThanOrEqualTo(-270));
        Assert.That(to, Is.GreaterThanOrEqualTo(270));
    }

    private List Show(int rows, Direction direction, bool isReversed)
    {
        var list = new List
        {
            Size = new(600, 600),
            scrollDirection = direction,
            scrollReverse = isReversed,
            contentPadding = new(10, 30, 10, 30),
        };
        World.Root.Add(list);
        // The data comes last, because setting it builds the cells from the size, direction and
        // padding given above.
        list.CellData = [.. Enumerable.Range(0, rows).Select(row => row * 10)];
        return list;
    }

    private sealed class Cell : BaseCell<int>
    {
        public int Shown { get; private set; }

        public override void UpdateContent(int item) => Shown = item;
    }

    private sealed class List() : BaseController<int>(() => new Cell())
    {
        public int Made => All<Cell>().Count();
    }
}
