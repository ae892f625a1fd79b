using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Controls;

public class ButtonTests
{
    private World world = null!;
    private Button button = null!;
    private int clicks;

    [SetUp]
    public void Begin()
    {
        clicks = 0;
        world = new World();
        button = world.Root.Add(new Button(() => clicks++) { Anchor = Corner.BottomLeft, Position = new(300, 300), Size = new(100, 60) });
    }

    [Test]
    public void SlidingOffLetsTheButtonGo()
    {
        world.Input.PressPointer(new(300, 300));
        world.Step();
        Assert.That(button.IsPressed);

        world.Input.MovePointer(new(300, 400));
        world.Step();
        Assert.That(button.IsPressed, Is.False);

        world.Input.MovePointer(new(300, 300));
        world.Step();
        Assert.That(button.IsPressed, "back again");

        world.Input.MovePointer(new(300, 400));
        world.Input.ReleasePointer(new(300, 400));
        world.Step();
        Assert.That(clicks, Is.Zero);
    }

    [Test]
    public void ASwitchedOffButtonCatchesTheTouchAndDoesNothing()
    {
        var behind = 0;
        world.Root.Add(new Button(() => behind++) { FillsParent = true }).SendToBack();
        button.IsEnabled = false;

        new Driver(world).Tap(300, 300);

        Assert.That((clicks, behind), Is.EqualTo((0, 0)));
    }

    [Test]
    public void AnswersWhileTheGameIsHalted()
    {
        world.Time.Scale = 0;
        new Driver(world).Tap(300, 300);
        Assert.That(clicks, Is.EqualTo(1));
    }
}
