using Vivevu.Content;
using Vivevu.Content.Pictures;
using Vivevu.Content.Pictures.Scenes;

namespace Vivevu.Tests.Content.Pictures;

public class AllPicturesTests
{
    private static readonly string Content = Path.Combine(Project.FindRoot(AppContext.BaseDirectory), "content");

    /// <summary>The names that the game puts together from numbers; no other check would miss one of them.</summary>
    [Test]
    public void NothingIsMissingThatTheGameAsksForByNumber()
    {
        var atlases = AllPictures.Read(Content);
        var pictures = atlases.SelectMany(atlas => atlas.Pictures).Select(picture => picture.Name).ToList();

        string[] wanted =
        [
            .. Numbered("skin_main_{0:D4}_0001", 36),
            .. Numbered("skin_bubble_{0:D4}_0001", 36),
            .. Numbered("pb_skill_cutin_c_char_{0:D4}_0001_02", 36),
            .. Numbered("unit_name_{0:D4}", 36),
            .. Numbered("bubble_color_{0:D4}", 8),
            .. Numbered("piece_balloon_{0:D4}", 8),
            .. Numbered("pazzle_{0:D3}", 30),
            .. Numbered("unit_{0:D3}", 12),
            .. Numbered("material_{0:D3}", 18),
            .. Numbered("goldfish_deco_{0:D3}", 16),
            .. Numbered("hanahuda_{0:D3}", 48),
            .. Numbered("hanahuda_{0:D3}_l", 48),
            .. Numbered("map_chapter_{0:D2}", 6),
        ];

        Assert.That(wanted.Except(pictures), Is.Empty);
        Assert.That(pictures, Is.Unique);
        Assert.That(atlases.Select(atlas => atlas.Name), Is.Unique);
    }

    /// <summary>An outline that leaves its picture ends in a straight cut. A wider viewBox gives a drawing more room.</summary>
    [Test]
    public void ThingsAndFiguresEndWithinTheirPictures()
    {
        var cut = AllPictures.Read(Content)
            .Where(atlas => atlas.Name.StartsWith("atlas_item", StringComparison.Ordinal)
                || atlas.Name.StartsWith("skin_main_", StringComparison.Ordinal))
            .SelectMany(atlas => atlas.Pictures)
            .Where(picture => !picture.Name.StartsWith("hanahuda_", StringComparison.Ordinal))
            .AsParallel()
            .Where(IsCutOff)
            .Select(picture => picture.Name);

        Assert.That(cut, Is.Empty);
    }

    [TestCase("bg_adv_torii", false, 0, 0, 1)]
    [TestCase("kohaze.3 joy 300 900 1.2 turn -8 flip", true, 300, 900, 1.2)]
    [TestCase("piece_box 30 90 fade 0.5", true, 30, 90, 1)]
    [TestCase("words plain 375 100 40 #54264a 3つの 灯", true, 375, 100, 40)]
    public void LineTellsWhereSomethingStands(string line, bool isPlaced, double x, double y, double size)
    {
        var layer = Layer.Parse(line)!;

        Assert.That((layer.IsPlaced, layer.X, layer.Y, layer.Size), Is.EqualTo((isPlaced, x, y, size)));
    }

    [Test]
    public void LineSaysHow()
    {
        var layer = Layer.Parse("fx_drop 10 20 1 turn -8 flip fade 0.5 #8fdcff")!;

        Assert.That((layer.Turn, layer.IsFlipped, layer.Opacity, layer.Colour), Is.EqualTo((-8.0, true, 0.5, "#8fdcff")));
    }

    [TestCase("kohaze 300 joy")]
    [TestCase("#ffffff")]
    public void NonsenseIsNoLayer(string line) => Assert.That(Layer.Parse(line), Is.Null);

    private static bool IsCutOff(PictureSource picture)
    {
        using var drawn = Rasterizer.Draw(picture with { Density = 1 });
        var (right, bottom) = (drawn.Width - 1, drawn.Height - 1);
        var columns = Enumerable.Range(0, drawn.Width);
        var rows = Enumerable.Range(0, drawn.Height);

        // A soft light may reach the edge.
        return columns.Any(x => IsSolid(x, 0) || IsSolid(x, bottom)) || rows.Any(y => IsSolid(0, y) || IsSolid(right, y));

        bool IsSolid(int x, int y) => drawn.GetPixel(x, y).Alpha > 200;
    }

    private static IEnumerable<string> Numbered(string pattern, int count)
        => Enumerable.Range(1, count).Select(number => string.Format(null, pattern, number));
}
