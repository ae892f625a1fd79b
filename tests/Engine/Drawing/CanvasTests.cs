using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Drawing;

public class CanvasTests
{
    private static readonly PictureSheet sheet = new(200, 100, _ => { });

    private Canvas canvas = null!;

    [SetUp]
    public void Begin()
    {
        canvas = new Canvas();
        canvas.Begin(new Box(Vector2.Zero, new(750, 1334)), 1);
    }

    [Test]
    public void PictureShowsItsPartOfTheSheet()
    {
        canvas.Draw(new Picture("a", sheet, 50, 25, 100, 50, density: 2), new Vector2(300, 400), Color.White);

        Assert.That(Corners(0), Is.EqualTo(new[] { new Vector2(275, 387.5f), new(275, 412.5f), new(325, 412.5f), new(325, 387.5f) }));
        Assert.That(canvas.Batch.Corners[0].Texel, Is.EqualTo(new Vector2(0.25f, 0.75f)), "lower left");
        Assert.That(canvas.Batch.Corners[2].Texel, Is.EqualTo(new Vector2(0.75f, 0.25f)), "upper right");
    }

    [Test]
    public void CutOffEdgesStayEmpty()
    {
        var picture = new Picture("a", sheet, 0, 0, 20, 10) { Size = new(40, 40), Part = new(new(10, 30), new(20, 10)) };
        canvas.Draw(picture, new Box(Vector2.Zero, new(80, 80)), Color.White);

        Assert.That(Corners(0)[0], Is.EqualTo(new Vector2(20, 60)));
        Assert.That(Corners(0)[2], Is.EqualTo(new Vector2(60, 80)));
    }

    [Test]
    public void BordersKeepTheirSizeWhenStretched()
    {
        var picture = new Picture("a", sheet, 0, 0, 60, 60) { Borders = new(10, 10, 20, 20) };
        canvas.Draw(picture, new Box(Vector2.Zero, new(200, 100)), Color.White);

        Assert.That(canvas.Quads, Is.EqualTo(9));
        Assert.That(Corners(0)[2], Is.EqualTo(new Vector2(10, 10)), "lower left border");
        Assert.That(Corners(8)[0], Is.EqualTo(new Vector2(180, 80)), "upper right border");
    }

    [TestCase(Filling.FromLeft, 0, 0, 25, 100)]
    [TestCase(Filling.FromRight, 75, 0, 100, 100)]
    [TestCase(Filling.FromBottom, 0, 0, 100, 25)]
    [TestCase(Filling.FromTop, 0, 75, 100, 100)]
    [TestCase(Filling.Clockwise, 50, 50, 100, 100)]
    [TestCase(Filling.CounterClockwise, 0, 50, 50, 100)]
    public void QuarterOfAGaugeLiesWhereItGrowsFrom(Filling filling, float left, float bottom, float right, float top)
    {
        canvas.DrawFilled(new Picture("a", sheet, 0, 0, 100, 100), new Box(Vector2.Zero, new(100, 100)), 0.25f, filling, Color.White);

        Vector2[] all = [.. Enumerable.Range(0, canvas.Quads).SelectMany(Corners)];
        Assert.That(all.Min(corner => corner.X), Is.EqualTo(left).Within(0.01));
        Assert.That(all.Min(corner => corner.Y), Is.EqualTo(bottom).Within(0.01));
        Assert.That(all.Max(corner => corner.X), Is.EqualTo(right).Within(0.01));
        Assert.That(all.Max(corner => corner.Y), Is.EqualTo(top).Within(0.01));
    }

    [Test]
    public void OnlyWhatCrossesAClipCostsADrawCall()
    {
        var old = canvas.BeginClip(new Box(new(100, 100), new(100, 100)));
        canvas.Fill(new Box(new(110, 110), new(10, 10)), Color.White);
        canvas.Fill(new Box(new(300, 110), new(10, 10)), Color.White);
        Assert.That(canvas.Batch.Runs.ToArray(), Has.Length.EqualTo(1).And.All.Property(nameof(QuadRun.Clip)).Null);
        Assert.That(canvas.Quads, Is.EqualTo(1), "what lies outside is left out");

        canvas.Fill(new Box(new(190, 110), new(20, 10)), Color.White);
        canvas.Fill(new Box(new(120, 110), new(20, 10)), Color.White);
        canvas.EndClip(old);
        canvas.Fill(new Box(new(10, 10), new(10, 10)), Color.White);

        Assert.That(canvas.Batch.Runs.ToArray().Select(run => run.Count), Is.EqualTo(new[] { 1, 2, 1 }));
    }

    [Test]
    public void TilesAreDrawnLayerByLayerAndNeverPassWhatIsNoTile()
    {
        Dictionary<string, PictureSheet> sheets = "abxo".ToDictionary(name => $"tile-{name}", _ => new PictureSheet(8, 8, _ => { }));
        using var pictures = Pictures.Shared.Add(sheets.Select(one => new Picture(one.Key, one.Value, 0, 0, 8, 8)));
        using var world = new World();
        var group = world.Root.Add(new TileGroup(child => child.Children.Count > 1));

        // Each word is a child, from its lowest picture up; "xa" has them the other way round than its neighbours.
        foreach (var (at, stack) in "ax bx xa ax o bx ax bx".Split(' ').Index())
            group.Add(new Node { Position = new(at * 10, 0), Children = [.. stack.Select(name => new Sprite($"tile-{name}"))] });

        world.Draw(canvas);

        var runs = canvas.Batch.Runs.ToArray().Select(run => $"{sheets.Single(one => one.Value == run.Sheet).Key[^1]}{run.Count}");
        Assert.That(string.Join(' ', runs), Is.EqualTo("a2 b1 x4 a1 o1 b2 a1 x3"));
        Assert.That(Enumerable.Range(0, 3).Select(quad => Corners(quad)[0].X - 371), Is.EqualTo([0, 30, 10]), "each keeps its place");
    }

    [Test]
    public void SteadyFrameAllocatesNothing()
    {
        var world = new World();
        Pictures.Shared.Add([new Picture("canvas-test", sheet, 0, 0, 60, 60) { Borders = new(10, 10, 10, 10) }]);

        for (var i = 0; i < 50; i++)
        {
            world.Root.Add(new Sprite("canvas-test") { Size = new(90, 90), Position = new(i * 10, 500), Rotation = i });
            world.Root.Add(new Label("<color=red>宵</color>まつり", 30) { Position = new(i * 10, 300), Outline = Color.Black });
        }

        // A second round, since the first ones still let lists grow.
        for (var i = 0; i < 100; i++)
            Frame();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Frame()
        {
            world.Step();
            canvas.Begin(new Box(Vector2.Zero, new(750, 1334)), 1);
            world.Draw(canvas);
        }
    }

    private Vector2[] Corners(int quad) => [.. canvas.Batch.Corners.Skip(quad * 4).Take(4).Select(corner => corner.Place)];
}
