using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class GraphicWidgetTests : WorldTests
{
    [Test]
    public void AButtonDarkensWhatStandsOnItAndGivesItsColoursBack()
    {
        var (label, neighbour) = (new Probe { Tint = Palette.Red }, new Probe { Tint = Palette.Red });
        var button = World.Root.Add(new ButtonMultiGraphic { Children = [new Node { Children = [label] }] });
        World.Root.Add(neighbour);
        World.Time.Scale = 0;

        button.IsEnabled = false;
        DrawAfter(0.2f);
        Assert.That(label.Drawn.R, Is.LessThan(Palette.Red.R).And.GreaterThan(label.Drawn.B), "darker, and still red");
        Assert.That(neighbour.Drawn, Is.EqualTo(Palette.Red));

        button.IsEnabled = true;
        DrawAfter(0.2f);
        Assert.That(label.Drawn, Is.EqualTo(Palette.Red));
    }

    [Test]
    public void ThePictureGoesAgainstTheCameraWhilePlacesStay()
    {
        var probe = new Probe();
        var camera = World.Root.Add(new CameraDrawShift { Children = [probe] });

        camera.SetDistance(10, -4);
        DrawAfter(0);
        Assert.That((probe.DrawnAt, probe.WorldPosition), Is.EqualTo((new Vector2(365, 671), new Vector2(375, 667))));

        camera.SetDistance(0, 0);
        camera.distance = new(10, 10);
        DrawAfter(0);
        Assert.That(probe.DrawnAt, Is.EqualTo(probe.WorldPosition));
    }

    [TestCase(-1, 2)]
    [TestCase(0.25f, 3)]
    [TestCase(7, 6)]
    public void ASizeFollowsAProgressWithinItsEnds(float progress, float scale)
        => Assert.That(new ProgressScaler { minScale = new(2), maxScale = new(6), progress = progress }.Scale.X, Is.EqualTo(scale));

    [Test]
    public void ASlideShowBeginsAnewWhenItAppearsAgain()
    {
        var slides = World.Root.Add(new ProfFadeInOut("icon_home", "icon_shop") { animTime = 2, delay = 1 });
        Driver.Wait(5.3f);
        Assert.That(slides.Source, Is.EqualTo("icon_shop"));

        slides.IsActive = false;
        slides.IsActive = true;
        Driver.Wait(0.25f);
        Assert.That(slides.Source, Is.EqualTo("icon_home"));
        Assert.That(slides.Alpha, Is.EqualTo(0.25f).Within(0.03));
    }

    private void DrawAfter(float seconds)
    {
        World.Step(seconds);
        World.Draw(new Canvas());
    }

    private sealed class Probe : Node
    {
        public Color Drawn { get; private set; }

        public Vector2 DrawnAt { get; private set; }

        public override void Draw(Canvas canvas) => (Drawn, DrawnAt) = (Tint * canvas.Tint, new(canvas.Place.M31, canvas.Place.M32));
    }
}
