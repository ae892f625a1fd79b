using Vivevu.Engine;
using Vivevu.Looks;

namespace Vivevu.Tests.Looks;

public class FigureTests
{
    [OneTimeSetUp]
    public void Load() => Motions.Shared.Add("figure", """
        state 01_wait_common 1 loop
        state hop then 01_wait_common
          head.picture 0:_joy 0.4:_joy
        always blink every 3..6
          head.picture 0:_blink 0.12:own
        on tap hop
        """);

    [OneTimeTearDown]
    public void Unload() => Motions.Shared.Remove("figure");

    [Test]
    public void ATapMakesItSmileForAWhile()
    {
        var figure = new World().Root.Add(new Figure(character: 1));
        var head = figure.Find<Sprite>("head")!;
        figure.Step(seconds: 0.2f);
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head"));

        figure.Hop();
        figure.Step(seconds: 0.2f);
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head_joy"));

        figure.Step(seconds: 0.4f);
        Assert.That(figure.State, Is.EqualTo("01_wait_common"));
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head"));
    }

    [TestCase(40f, 6f)]
    [TestCase(-40f, -6f)]
    [TestCase(null, 0f)]
    public void LeansTowardsItsAim(float? aim, float lean)
    {
        var figure = new World().Root.Add(new Figure(character: 1) { Aim = aim });
        figure.Step(seconds: 1);

        Assert.That(figure.Rotation, Is.EqualTo(lean).Within(0.1f));
    }
}
