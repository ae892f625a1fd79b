/*
 * Sends raw pointer and wheel input to two scrolling views and checks where they come to rest.
 * SnapScroll is pressed, moved and released frame by frame, since the length of the stroke decides
 * the page; PinchScrollView is zoomed around the pointer.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class PagesTests : WorldTests
{
    /// <summary>
    /// A page is 300 wide: a stroke of 30 turns it, one of 21 falls back, and one of 570 still
    /// turns only one.
    /// </summary>
    [TestCase(-0.1f, 1)]
    [TestCase(-0.07f, 0)]
    [TestCase(-1.9f, 1)]
    public void AStrokeTurnsOnePageAtMost(float pages, int expected)
    {
        var scroll = World.Root.Add(new SnapScroll { Size = new(300, 400), pageCountHor = 3 });
        scroll.Content.Size = new(900, 400);
        scroll.Init();
        // The page has to reach its place even while game time stands still.
        World.Time.Scale = 0;

        // The first move only makes a drag of the press.
        World.Input.PressPointer(new(375, 667));
        World.Step();
        World.Input.MovePointer(new(355, 667));
        World.Step();
        World.Input.MovePointer(new(355 + (pages * 300), 667));
        World.Step();
        World.Input.ReleasePointer(new(355 + (pages * 300), 667));
        Driver.Wait(3);

        Assert.That(scroll.horizontalIndex, Is.EqualTo(expected));
        // Three pages lie at 0, 0.5 and 1, hence the factor.
        Assert.That(scroll.HorizontalPosition, Is.EqualTo(expected * 0.5f));
    }

    [Test]
    public void ThePlaceUnderThePointerStaysWhileAMapGrows()
    {
        var map = World.Root.Add(new PinchScrollView { Size = new(700, 700), minScale = 0.5f });
        map.Content.Size = new(4000, 4000);
        World.Step();
        map.ConditionPivot(2000, -2000);
        Driver.Wait(0.5f);
        // The point of the map under the pointer is noted before the zoom and must come back to
        // the same place after it.
        var place = map.Content.ToLocal(new(500, 800));

        World.Input.MovePointer(new(500, 800));
        Driver.Wheel("500,800", 3).Wait(1);

        Assert.That(map.Content.Scale.X, Is.GreaterThan(0.6f));
        Assert.That(Vector2.Distance(map.Content.ToWorld(place), new(500, 800)), Is.LessThan(1));
    }
}
