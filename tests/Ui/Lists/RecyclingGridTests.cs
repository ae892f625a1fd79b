/*
 * Scrolls a RecyclingGrid over hundreds of numbers and checks that its few buttons always stand
 * for the numbers they show at that moment. Open names each button after its number, so the driver
 * can find "#251" only while a cell is bound to 251. Position 0 is the end of the list, and 0.5
 * its middle.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui.Lists;

public class RecyclingGridTests : WorldTests
{
    [Test]
    public void ARecycledCellAnswersForWhatItShowsNow()
    {
        var heard = new List<string>();
        var grid = Open(502);
        grid.Tapped = number => heard.Add($"tap {number}");

        Driver.Hold("#3", 0.7f);
        grid.VerticalPosition = 0.5f;
        Driver.Wait(0.1f).Tap("#251").Drag("#252", "375,900").Wait(2);
        grid.VerticalPosition = 0;
        Driver.Wait(0.1f).Tap("#501");

        Assert.That(heard, Is.EqualTo(new[] { "tap 3", "tap 251", "tap 501" }));
        // The rows hold five cells, and 502 = 100 * 5 + 2, so the last row keeps two active.
        Assert.That(grid.CellOf(500)!.Parent!.Children.Count(cell => cell.IsActive), Is.EqualTo(2), "the last row isn't full");
        // Number 3 has scrolled out of reach and 502 is one past the last index; both give null.
        Assert.That((grid.CellOf(3), grid.CellOf(502)), Is.EqualTo(((Button?)null, (Button?)null)));
        Assert.That(grid.All<Button>().Count(), Is.AtMost(35));
    }

    [Test]
    public void OtherThingsKeepThePlaceAsFarAsTheyReach()
    {
        var grid = Open(500);
        grid.VerticalPosition = 0.5f;

        // The new list is as long as the old one, so index 250 stays in view and now shows 1250.
        // With two items there is nothing left to scroll, and the first comes into view.
        grid.Replace([.. Enumerable.Range(1000, 500)]);
        Assert.That(Driver.Sees("#1250"), Is.True);

        grid.Replace([7, 8]);
        Assert.That(Driver.Sees("#7"), Is.True);

        grid.Items = [];
        World.Step();
        Assert.That(grid.All<Button>().Where(cell => cell.IsLive), Is.Empty);
    }

    private RecyclingGrid<int, Button> Open(int count)
        => World.Root.Add(new RecyclingGrid<int, Button>(() => new Button { Size = new(136) }, (cell, number) => cell.Name = $"#{number}")
        {
            Size = new(750, 600),
            Items = [.. Enumerable.Range(0, count)],
        });
}
