using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class SnapScrollTests : WorldTests
{
    [TestCase(-0.1f, 1)]
    [TestCase(-0.07f, 0)]
    [TestCase(-1.9f, 1)]
    public void AStrokeTurnsOnePageAtMost(float pages, int expected)
    {
        var scroll = World.Root.Add(new SnapScroll { Size = new(300, 400), pageCountHor = 3 });
        scroll.Content.Size = new(900, 400);
        scroll.Init();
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
        Assert.That(scroll.HorizontalPosition, Is.EqualTo(expected * 0.5f));
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    public void TheWheelTurnsOnlyPagesThatAreSwitchedOn(bool isEnabled, int expected)
    {
        var scroll = World.Root.Add(new SnapScroll { Size = new(300, 400), pageCountHor = 3 });
        scroll.Content.Size = new(900, 400);
        scroll.Init();
        scroll.IsEnabled = isEnabled;
        Driver.Wheel("375,667", -1);

        Assert.That(scroll.horizontalIndex, Is.EqualTo(expected));
    }
}
