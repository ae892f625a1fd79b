using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class ConnectingSignTests : WorldTests
{
    [Test]
    public void OnlyALongWaitShowsIt()
    {
        var sign = World.Root.Add(new ConnectingSign());
        World.Time.Scale = 0;

        // Two quick answers, one soon after the other, don't add up to a long one.
        foreach (var isWaiting in new[] { true, false, true })
        {
            sign.IsWaiting = isWaiting;
            World.Step(0.2f);
            Assert.That(sign.Alpha, Is.Zero);
        }

        World.Step(0.5f);
        Assert.That(sign.Alpha, Is.EqualTo(1), "popups halt the game, but not the wait");

        sign.IsWaiting = false;
        World.Step(0.5f);
        Assert.That(sign.Alpha, Is.Zero);
    }
}
