using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Drawing;

public class PicturesTests
{
    private static readonly PictureSheet sheet = new(64, 64, _ => { });

    [Test]
    public void LaterSetCoversAnEarlierOneUntilItLeaves()
    {
        var store = new Pictures();
        var first = store.Add([Make("star", 10)]);
        var second = store.Add([Make("star", 20)]);
        Assert.That(store.Find("star")!.Size.X, Is.EqualTo(20));

        second.Dispose();
        Assert.That(store.Find("star")!.Size.X, Is.EqualTo(10));

        first.Dispose();
        Assert.That(store.Find("star"), Is.Null);
    }

    [Test]
    public void MissingPictureIsReportedOnceWhenItWouldShowAlsoWithoutDrawing()
    {
        var sprite = new Sprite("nowhere");
        var view = new Node { Alpha = 0, Children = [sprite] };
        view.Step(0.1f);
        Assert.That(LoggedErrors.Take(), Is.Empty, "it may still come");

        view.Alpha = 1;
        view.Step(0.1f);
        sprite.Source = "elsewhere";
        view.Step(0.1f);

        string[] names = ["nowhere", "elsewhere"];
        Assert.That(LoggedErrors.Take(), Is.EqualTo(names.Select(name => $"There is no picture \"{name}\".")));
    }

    [Test]
    public void SpriteTakesTheSizeOfAPictureThatComesLater()
    {
        var late = new Sprite("pictures-test-late");
        var given = new Sprite("pictures-test-late") { Size = new(5, 5) };
        Assert.That(late.Size, Is.EqualTo(Vector2.Zero));

        using var set = Pictures.Shared.Add([Make("pictures-test-late", 30)]);

        Assert.That(late.Size, Is.EqualTo(new Vector2(30)));
        Assert.That(given.Size, Is.EqualTo(new Vector2(5)));
    }

    private static Picture Make(string name, int size) => new(name, sheet, 0, 0, size, size);
}
