/*
 * Checks that a manager marked isDontDestroy survives its scene, is there only once, and can move
 * out of its parent without harm to its neighbours.
 */
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Tests.App;

public class SingletonTests
{
    [Test]
    public void TheFirstManagerStaysAndOutlivesItsScene()
    {
        using var world = new World();
        world.Scenes.Add("scene", () => new Manager());
        var first = world.Scenes.Open("scene");
        // This makes a second Manager and closes the scene of the first. The newcomer has to go,
        // and the first must still be the instance.
        world.Scenes.Open("scene");
        world.Step();

        Assert.That(Manager.instance, Is.SameAs(first));
        Assert.That(world.Root.All<Manager>().Count(), Is.EqualTo(1));

        first.Destroy();
        world.Step();
        Assert.That(Manager.instance, Is.Null);
    }

    [Test]
    public void ManagersThatMoveAwayDontKeepTheirSiblingsAsleep()
    {
        using var world = new World();
        // Both leave this node as they wake. If the first one's leaving made the walk over the
        // children skip one, OtherManager would never get its instance.
        world.Root.Add(new Node { Children = [new Manager(), new OtherManager()] });

        Assert.That(Manager.instance, Is.Not.Null);
        Assert.That(OtherManager.instance, Is.Not.Null);
    }

    private sealed class OtherManager : Singleton<OtherManager>
    {
        public OtherManager() => isDontDestroy = true;
    }

    private sealed class Manager : Singleton<Manager>
    {
        public Manager() => isDontDestroy = true;
    }
}
