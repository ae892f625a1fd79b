using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Controls;

public class SliderTests
{
    [Test]
    public void FollowsTheFingerInWholeSteps()
    {
        var told = new List<float>();
        var world = new World();
        var slider = new Slider
        {
            Max = 4,
            IsWhole = true,
            Size = new(440, 40),
            Handle = new Node { Size = new(40, 40) },
            Changed = told.Add,
        };
        world.Root.Add(slider);

        new Driver(world).Drag("175,667", "480,667");

        Assert.That(slider.Value, Is.EqualTo(3));
        Assert.That(told, Is.EqualTo(new[] { 1f, 2, 3 }));
        Assert.That(slider.Handle.LocalPosition.X, Is.EqualTo(100));

        slider.Max = 2;
        Assert.That(slider.Value, Is.EqualTo(2));
    }
}
