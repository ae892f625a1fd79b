/*
 * Steps a Figure by hand, without a driver, and checks the picture of its head and its rotation.
 * Each test puts the figure into a new World, so time moves only through the Step calls. The
 * pictures must be chosen by LoadPictures before a figure is made.
 */
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class FigureTests
{
    [SetUp]
    public void LoadPictures() => ShippedPictures.Use("skin_sd_0001_0001");

    [Test]
    public void ATapMakesItSmileForAWhile()
    {
        // With this seed it doesn't blink meanwhile.
        var figure = new World().Root.Add(new Figure(character: 1));
        var head = figure.Find<Sprite>("head")!;
        figure.Step(seconds: 0.2f);
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head"));

        figure.Hop();
        figure.Step(seconds: 0.2f);
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head_joy"));

        figure.Step(seconds: 1);
        Assert.That(figure.State, Is.EqualTo("01_wait_common"));
        Assert.That(head.Source, Is.EqualTo("skin_sd_0001_0001_head"));
    }

    /// <summary>
    /// The lean follows the sign of the aim but is much smaller, 6 for 40, and no aim at all leaves
    /// the figure upright.
    /// </summary>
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
