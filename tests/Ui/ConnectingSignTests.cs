using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class ConnectingSignTests
{
    [Test]
    public void OnlyALongWaitShowsIt()
    {
        using var world = new World();
        var sign = world.Root.Add(new ConnectingSign());
        world.Time.Scale = 0;

        // Two quick answers, one soon after the other, don't add up to a long one.
        foreach (var isWaiting in new[] { true, false, true })
        {
            sign.IsWaiting = isWaiting;
            world.Step(0.2f);
            Assert.That(sign.Alpha, Is.Zero);
        }

        world.Step(0.5f);
        Assert.That(sign.Alpha, Is.EqualTo(1), "popups halt the game, but not the wait");

        sign.IsWaiting = false;
        world.Step(0.5f);
        Assert.That(sign.Alpha, Is.Zero);
    }
}
