using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class ScrollerTests : WorldTests
{
    [Test]
    public void LimitsThatAreSetLaterHoldAtOnce()
    {
        var map = OpenMap();
        map.minScale = 0.35f;
        map.VerticalPosition = 0;
        Assert.That(map.GetScrollRect().Size.X, Is.EqualTo(1400).Within(0.1));

        Driver.Wait(1);
        Assert.That(map.VerticalPosition, Is.Zero.Within(0.001), "no late zoom takes the map from where it was put");
    }

    [Test]
    public void ThePlaceUnderThePointerStaysWhileTheWheelZooms()
    {
        var map = OpenMap();
        var place = map.Content.ToLocal(new(500, 800));

        World.Input.MovePointer(new(500, 800));
        Driver.Wheel("500,800", 3).Wait(1);

        Assert.That(map.Content.Scale.X, Is.EqualTo(0.68f).Within(0.001));
        Assert.That(Vector2.Distance(map.Content.ToWorld(place), new(500, 800)), Is.LessThan(1));
    }

    [TestCase(0, 667, 0.625f, 250, 450)]
    [TestCase(0.5f, 667, 0.875f, 375, 667)]
    [TestCase(0.9f, 667, 1, 375, 667)]
    [TestCase(0.01f, -90, 0.5f, 375, 667)]
    public void TwoFingersZoomAboutThemselvesFromAfarAndAboutTheMiddleFromNear(float offset, float spread, float scale, float x, float y)
    {
        var map = OpenMap();
        map.offset = offset;
        var place = map.Content.ToLocal(new(x, y));

        World.Input.PressPointer(new(250, 400));
        World.Input.PlaceSecondFinger(new(250, 500));
        World.Step();
        World.Input.PlaceSecondFinger(new(250, 500 + spread));
        World.Step();
        World.Input.LiftSecondFinger();
        World.Input.MovePointer(new(150, 400));
        World.Step();
        World.Input.MovePointer(new(100, 400));
        World.Step();

        Assert.That(map.Content.Scale.X, Is.EqualTo(scale).Within(0.001));
        Assert.That(Vector2.Distance(map.Content.ToWorld(place), new(x, y)), Is.LessThan(1), "the finger that stays drags nothing");

        World.Input.ReleasePointer(new(100, 400));
        World.Step();
        Assert.That(map.IsEnabled);
    }

    [TestCase(149, 100, 1)]
    [TestCase(150, 200, 1)]
    [TestCase(-20, 0, 0)]
    [TestCase(620, 500, 5)]
    public void AListRestsOnTheNearestItemOnceItIsSlow(float way, float rest, int index)
    {
        var list = World.Root.Add(new AdjustableScroller
        {
            Size = new(100),
            IsHorizontal = true,
            Content = new Node { Size = new(900, 100) },
        });
        list.Content.Anchor = list.Content.Pivot = Corner.TopRight;
        list.Init(0.1f, new Node { Size = new(100) }, list.Content, hItemNum: 5, vItemNum: 0);
        list.DragBegan!();
        list.Content.Position = new(way, 0);
        list.DragEnded!();
        Assert.That(list.HorizontalIndex, Is.EqualTo(index));

        list.Velocity = new(-201, 0);
        World.Step();
        Assert.That(list.Content.Position.X, Is.Not.EqualTo(rest), "too fast");

        (list.Content.Position, list.Velocity) = (new(way, 0), new(-200, 0));
        World.Step();
        Assert.That((list.Content.Position.X, list.Velocity.X), Is.EqualTo((rest, 0)));
    }

    [Test]
    public void AStrokeMovesOneStepAndLeavesAnAxisWithoutStepsFree()
    {
        var view = World.Root.Add(new ScrollAdjust
        {
            Size = new(400),
            IsHorizontal = true,
            HorInfoNum = 4,
            Content = new Node { Size = new(800) },
        });
        Driver.Drag("550,600", "200,800").Wait(2);

        Assert.That(view.HorizontalPosition, Is.EqualTo(0.25f).Within(0.001));
        Assert.That(view.VerticalPosition, Is.LessThan(0.7f));

        (view.IsHorizontal, view.VerInfoNum) = (false, 4);
        Driver.Wait(2);
        Assert.That(view.VerticalPosition, Is.Zero.Within(0.001), "steps are counted from the bottom");

        Driver.Drag("375,800", "375,600").Wait(2);
        Assert.That(view.VerticalPosition, Is.EqualTo(0.25f).Within(0.001));
    }

    [TestCase(0.5f, -200)]
    [TestCase(2, -400)]
    public void StripsSlideByWhatTheyAreWiderThanTheirParent(float offset, float x)
    {
        var (wide, narrow) = (new SimpleSlider { Size = new(1000, 10) }, new SimpleSlider { Size = new(500, 10) });
        World.Root.Add(new Node { Size = new(600, 10), Children = [wide, narrow] });
        new MultiSlider(wide, null, narrow).offset = offset;
        Assert.That((wide.Position.X, narrow.Position.X), Is.EqualTo((x, 0)));
    }

    private PinchScrollView OpenMap()
    {
        var map = World.Root.Add(new PinchScrollView { Size = new(700), Content = new Node { Size = new(4000) } });
        World.Step();
        map.NormalizedPosition = new(0.5f);
        return map;
    }
}
