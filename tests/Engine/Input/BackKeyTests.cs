/*
 * Checks that Escape goes back in the step after its release, not while it is pressed, and that
 * WentBack holds for that one step.
 */
using Microsoft.Xna.Framework.Input;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Input;

public class BackKeyTests
{
    [Test]
    public void ReleasingEscapeGoesBackOnce()
    {
        var world = new World();
        world.Input.PressKey(Keys.Escape);
        world.Step();
        Assert.That(world.Input.WentBack, Is.False);

        world.Input.ReleaseKey(Keys.Escape);
        world.Step();
        Assert.That(world.Input.WentBack);

        world.Step();
        Assert.That(world.Input.WentBack, Is.False);
    }
}
