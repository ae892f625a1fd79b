/*
 * Drives a PageListView through clicks, drags, SetPage and its scrollbar, then checks which cells
 * are in view. Open builds the view with its buttons and scrollbar and calls Initialize last, when
 * the settings are in place. Seen gives the ids of the cells that overlap the view's width. With
 * four columns a page holds 12 ids, so page 10 shows 120 to 131.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui.Lists;

public class PageListViewTests : WorldTests
{
    [Test]
    public void AGridIsTurnedWithTwoPagesOfCells()
    {
        // The start of 9 is past the end of 5 pages, so it is held to the last index, 4, where
        // only the left button works.
        var view = Open(pages: 5, start: 9);
        var (left, right) = (view.btnLeft!, view.btnRight!);
        Assert.That((view.currentPage, left.IsEnabled, right.IsEnabled), Is.EqualTo((4, true, false)));

        // No frame passes between the clicks, and the second is dropped: 4 becomes 3, not 2.
        left.Click();
        left.Click();
        Driver.Wait(1);
        Assert.That(view.currentPage, Is.EqualTo(3), "one page at a time");

        view.SetPage(0);
        Driver.Wait(1);
        Assert.That(Seen(view), Is.EquivalentTo(Enumerable.Range(0, 12)));
        Assert.That(view.All<Cell>().Count(), Is.EqualTo(24));

        Driver.Drag("500,667", "250,667", 0.2f).Wait(1);
        Assert.That(view.currentPage, Is.EqualTo(1), "a stroke turns it too");
    }

    [TestCase(1)]
    [TestCase(4)]
    public void NoFrameOfATurnHasAGapOrAThingBeforeTheFirst(int columns)
    {
        var view = Open(pages: 11, start: 1, columns);

        // The order mixes single steps with leaps in both directions and touches both ends.
        foreach (var page in new[] { 0, 1, 10, 7, 8, 9, 2 })
        {
            view.SetPage(page);

            for (var frame = 0; frame < 15; frame++)
            {
                World.Step();
                Assert.That(Seen(view).Count(), Is.AtLeast(view.onePageItemCount));
                Assert.That(view.All<Cell>().Select(cell => cell.id), Has.None.Negative);
            }

            Assert.That(Seen(view), Is.EquivalentTo(Enumerable.Range(page * view.onePageItemCount, view.onePageItemCount)));
            Assert.That(view.GetPageIdInScrollbar(view.scrollbar!.Value), Is.EqualTo(page));
        }
    }

    [Test]
    public void ThePageFollowsAScrollbarThatIsDraggedFasterThanItTurns()
    {
        var view = Open(pages: 11, start: 0);

        Driver.Drag("190,367", "570,367", 0.1f).Wait(1);

        Assert.That((view.currentPage, view.scrollbar!.Value), Is.EqualTo((10, 1)));
        Assert.That(Seen(view), Is.EquivalentTo(Enumerable.Range(120, 12)));
    }

    /// <summary>
    /// Three pages make two turns: 0.49 * 2 = 0.98 gives page 0, and 0.5 * 2 = 1 gives page 1. A
    /// single page gives 0 even at the far end.
    /// </summary>
    [TestCase(1, 1f, 0)]
    [TestCase(3, 0.49f, 0)]
    [TestCase(3, 0.5f, 1)]
    [TestCase(3, 1f, 2)]
    public void AScrollbarsValueIsRoundedDownToAPage(int pages, float value, int page)
        => Assert.That(Open(pages, start: 0).GetPageIdInScrollbar(value), Is.EqualTo(page));

    /// <summary>
    /// A cell is seen when its centre is nearer than half of both widths together. The 0.01 leaves
    /// out a neighbour that only touches the edge.
    /// </summary>
    private static IEnumerable<int> Seen(PageListView view) => view.All<Cell>()
        .Where(cell => Math.Abs(view.ToLocal(cell.WorldPosition).X) < ((view.Size.X + cell.Size.X) / 2) - 0.01f)
        .Select(cell => cell.id);

    private PageListView Open(int pages, int start, int columns = 4)
    {
        var view = World.Root.Add(new PageListView(() => new Cell())
        {
            Size = new(400, 300),
            pageCount = pages,
            gridXCount = columns,
            btnLeft = World.Root.Add(new Button()),
            btnRight = World.Root.Add(new Button()),
            scrollbar = World.Root.Add(new Scrollbar { Size = new(400, 20), Position = new(0, -300) }),
        });
        view.Initialize(start);
        return view;
    }

    private sealed class Cell : ListItemBase;
}
