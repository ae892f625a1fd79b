/*
 * Checks that opening a scene closes the ones before it, and that templates are made by name.
 */
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Scenes;

public class SceneTests
{
    [Test]
    public void ScenesCloseBeforeTheNextOneOpens()
    {
        var world = new World();
        world.Scenes.Add("first", () => new Node());
        world.Scenes.Add("extra", () => new Node());
        world.Scenes.Add("second", () => new Node());
        // The name was added in small letters, so this also checks that case doesn't matter.
        var first = world.Scenes.Open("FIRST");
        var extra = world.Scenes.OpenBeside("extra");
        var lasting = world.Scenes.Lasting.Add(new Node());

        // OpenLater only asks for the change: the old scene lives until the world steps. Nodes
        // under Lasting outlive the change, unlike scenes opened beside the first.
        var opening = world.Scenes.OpenLater("second");
        Assert.That(first.IsAlive());

        world.Step(seconds: 0.1f);
        Assert.That(opening.Scene, Is.Not.Null);
        Assert.That(first.IsAlive() || extra.IsAlive(), Is.False);
        Assert.That(lasting.IsLive);
    }

    [Test]
    public void TemplatesAreMadeSwitchedOff()
    {
        var templates = new Templates(typeof(SceneTests).Assembly);

        Assert.That(templates.Make("caution_sample"), Is.TypeOf<Sample>().And.Property("IsActive").False);
        // An unknown name gives null, not an error.
        Assert.That(templates.Make("unknown"), Is.Null);
    }

    [Template("Caution_Sample")]
    private sealed class Sample : Node;
}
