using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class GestureTests : WorldTests
{
    [TestCase(-188, 0, 0.2f, false, -1, 0)]
    [TestCase(200, 200, 0.2f, false, 0, 1)]
    [TestCase(187.5f, 0, 0.2f, false, 0, 0)]
    [TestCase(300, 0, 0.6f, false, 0, 0)]
    [TestCase(300, 0, 0.2f, true, 0, 0)]
    public void OnlyAQuickLongStrokeOfOneFingerIsAFlick(float x, float y, float seconds, bool hasSecondFinger, float wayX, float wayY)
    {
        var flicked = Vector2.Zero;
        World.Root.Add(new InputMobileSimple { OnFrick = way => flicked = way });
        World.Input.PressPointer(new(375, 600));
        Driver.Wait(seconds);

        if (hasSecondFinger)
            TouchWithSecondFinger();

        World.Input.ReleasePointer(new(375 + x, 600 + y));
        World.Step();
        Assert.That(flicked, Is.EqualTo(new Vector2(wayX, wayY)));
    }

    [Test]
    public void AHeldPressCountsOnlyWhileTheFingerIsOnIt()
    {
        var pushes = 0;
        World.Root.Add(new Node { Size = new(200), Children = [new PushingEventHandrer { onPushing = () => pushes++ }] });

        int PushesAfter(Action touch)
        {
            touch();
            World.Step();
            pushes = 0;
            Driver.Wait(0.5f);
            return pushes;
        }

        Assert.That(PushesAfter(() => World.Input.PressPointer(new(375, 667))), Is.EqualTo(30).Within(1));
        Assert.That(PushesAfter(() => World.Input.MovePointer(new(375, 100))), Is.Zero);
        Assert.That(PushesAfter(() => World.Input.MovePointer(new(375, 667))), Is.EqualTo(30).Within(1));
        Assert.That(PushesAfter(() => World.Input.ReleasePointer(new(375, 667))), Is.Zero);
    }

    [Test]
    public void TwoFingersPressNoButton()
    {
        var clicks = 0;
        World.Root.Add(new Button(() => clicks++) { Size = new(100) });
        World.Root.Add(new UIMultitapGuard());

        World.Input.PressPointer(new(375, 667));
        TouchWithSecondFinger();
        World.Input.ReleasePointer(new(375, 667));
        World.Step();
        Assert.That((clicks, UIHelper.IsTouchUI(new(10, 10), World.Input)), Is.EqualTo((0, false)));

        Driver.Tap(375, 667);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void ATriggerTakesTheRectangleOfItsViewWheneverItAppears()
    {
        var (first, second) = (new UITriggerSizeFitter(), new UITriggerSizeFitter());
        var view = World.Root.Add(new Node { Pivot = Corner.BottomLeft, Size = new(50, 20), Scale = new(2), Children = [first] });
        World.Root.Add(new Node { Position = new(150, 10), Size = new(40), Children = [second] });
        Assert.That(UIHelper.GetScreenRect(first), Is.EqualTo(new Box(new(375, 667), new(100, 40))));
        Assert.That(first.Overlaps(second), Is.False);

        view.IsActive = false;
        view.Size = new(70, 20);
        view.IsActive = true;
        Assert.That(first.Overlaps(second));
    }

    private void TouchWithSecondFinger()
    {
        World.Input.PlaceSecondFinger(new(10, 10));
        World.Step();
        World.Input.LiftSecondFinger();
        World.Step();
    }
}
