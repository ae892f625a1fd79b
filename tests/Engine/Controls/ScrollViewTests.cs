using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Controls;

public class ScrollViewTests : WorldTests
{
    private ScrollView view = null!;

    [SetUp]
    public void Begin()
    {
        view = World.Root.Add(new ScrollView { Anchor = Corner.BottomLeft, Position = new(300, 500), Size = new(400, 600) });
        view.Content.Size = new(400, 2600);
        World.Step();
    }

    [TestCase(1, 0)]
    [TestCase(0.5f, 1000)]
    [TestCase(0, 2000)]
    public void PositionsReachFromEndToEnd(float position, float scrolled)
    {
        view.VerticalPosition = position;
        Assert.That(view.Content.Position.Y, Is.EqualTo(scrolled).Within(0.01));
        Assert.That(view.VerticalPosition, Is.EqualTo(position).Within(0.0001));
    }

    [Test]
    public void RunsOnAfterAStrokeAndComesToRest()
    {
        Driver.Drag("300,400", "300,700", 0.1f);
        var released = view.Content.Position.Y;
        Driver.Wait(5);

        Assert.That(view.Content.Position.Y, Is.GreaterThan(released + 100).And.LessThan(2000));
        Assert.That(view.Velocity, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void DoesNotRunOnWhenTheFingerRestedFirst()
    {
        World.Input.PressPointer(new(300, 400));
        World.Step();
        World.Input.MovePointer(new(300, 700));
        Driver.Wait(1);
        var rested = view.Content.Position.Y;
        World.Input.ReleasePointer(new(300, 700));
        Driver.Wait(1);

        Assert.That(view.Content.Position.Y, Is.EqualTo(rested).Within(5));
    }

    [Test]
    public void GivesWayAtItsEndAndComesBack()
    {
        World.Input.PressPointer(new(300, 700));
        World.Step();
        World.Input.MovePointer(new(300, 690));
        World.Input.MovePointer(new(300, 500));
        World.Step();
        Assert.That(view.Content.Position.Y, Is.Zero, "the drag begins where the finger is by now");

        World.Input.MovePointer(new(300, 300));
        World.Step();
        Assert.That(view.Content.Position.Y, Is.InRange(-150, -50), "less than the finger's way");

        World.Input.ReleasePointer(new(300, 300));
        Driver.Wait(1);
        Assert.That(view.Content.Position.Y, Is.Zero.Within(0.01));
    }

    [Test]
    public void TheWheelStopsAtTheEnd()
    {
        view.VerticalPosition = 0.01f;
        Driver.Wheel("300,500", -5);

        for (var frame = 0; frame < 60; frame++)
        {
            World.Step();
            Assert.That(view.Content.Position.Y, Is.LessThanOrEqualTo(2000.01f));
        }

        Assert.That(view.VerticalPosition, Is.Zero.Within(0.001));
    }

    [Test]
    public void ATapThatStopsARunningListClicksNoRow()
    {
        var clicks = 0;
        view.Content.Add(new Button(() => clicks++) { FillsParent = true });
        Driver.Drag("300,400", "300,700", 0.1f);

        Driver.Tap(300, 500);
        Assert.That(view.Velocity, Is.EqualTo(Vector2.Zero));
        Assert.That(clicks, Is.Zero);

        Driver.Tap(300, 500);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void ListsInPagesEachTakeTheirOwnDirection()
    {
        var pages = new ScrollView { IsHorizontal = true, IsVertical = false, FillsParent = true };
        pages.Content.Size = new(2250, 1334);
        pages.Content.Add(view);
        World.Root.Add(pages);

        Driver.Drag("300,500", "300,700").Wait(2);
        Assert.That(pages.Content.Position.X, Is.Zero);
        Assert.That(view.Content.Position.Y, Is.Positive);

        var scrolled = view.Content.Position.Y;
        Driver.Drag("300,500", "100,500").Wait(2);
        Assert.That(pages.Content.Position.X, Is.Negative);
        Assert.That(view.Content.Position.Y, Is.EqualTo(scrolled));
    }
}
