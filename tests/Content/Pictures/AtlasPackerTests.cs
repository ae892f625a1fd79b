using Vivevu.Content.Pictures;
using Vivevu.Rules.Bundles;

namespace Vivevu.Tests.Content.Pictures;

public class AtlasPackerTests
{
    [Test]
    public void PicturesComeBackAsTheyWerePacked()
    {
        Painting[] paintings = [.. Enumerable.Range(1, 60).Select(i => Painted($"p{i}", 5 + i * 37 % 90, 3 + i * 53 % 120, (byte)i))];

        var atlas = WrittenAndRead(AtlasPacker.Pack(paintings));

        Assert.That(atlas.Pictures, Has.Count.EqualTo(paintings.Length));
        foreach (var painting in paintings)
        {
            var picture = atlas.Pictures.Single(one => one.Name == painting.Source.Name);
            var page = atlas.Pages[picture.Page];
            var pixels = new byte[page.Width * page.Height * 4];
            page.Unpack(pixels);

            // Two pixels further out the picture still has its own colour, so that no neighbour shines in.
            for (var y = picture.Y - 2; y < picture.Y + picture.Height + 2; y++)
                Assert.That(
                    pixels.AsSpan((y * page.Width + picture.X - 2) * 4, (picture.Width + 4) * 4).ContainsAnyExcept(painting.Pixels[0]),
                    Is.False,
                    picture.Name);
        }
    }

    [Test]
    public void SamePicturesGiveSamePagesInAnyOrder()
    {
        Painting[] paintings = [.. Enumerable.Range(1, 30).Select(i => Painted($"p{i}", i * 7 % 40 + 1, i * 5 % 40 + 1, (byte)i))];

        var (first, second) = (AtlasPacker.Pack(paintings), AtlasPacker.Pack(paintings.Reverse()));

        Assert.That(second.Pictures, Is.EqualTo(first.Pictures));
        Assert.That(second.Pages[0].Packed.ToArray(), Is.EqualTo(first.Pages[0].Packed.ToArray()));
    }

    [Test]
    public void PictureLargerThanAPageGetsItsOwn()
    {
        var atlas = AtlasPacker.Pack([Painted("map", 900, 2600, 7), Painted("small", 10, 10, 8)]);

        Assert.That(atlas.Pictures.Single(picture => picture.Name == "map").Height, Is.EqualTo(2600));
        Assert.That(atlas.Pages.Sum(page => page.Width * page.Height), Is.LessThan(1.05 * 900 * 2600), "and no empty room beside it");
    }

    [Test]
    public void TrimmedPictureKeepsItsPlace()
    {
        var source = new PictureSource("mark", "") { Density = 2 };

        var picture = AtlasPacker.Pack([new Painting(source, 100, 60, X: 20, Y: 10, 30, 40, new byte[30 * 40 * 4])]).Pictures[0];

        Assert.That((picture.FullWidth, picture.FullHeight, picture.Left, picture.Bottom), Is.EqualTo((50, 30, 10, 5)));
    }

    private static AtlasFile WrittenAndRead(AtlasFile atlas)
    {
        var stream = new MemoryStream();
        atlas.Write(stream);
        stream.Position = 0;
        return AtlasFile.Read(stream);
    }

    private static Painting Painted(string name, int width, int height, byte colour)
    {
        var pixels = new byte[width * height * 4];
        pixels.AsSpan().Fill(colour);
        return new Painting(new PictureSource(name, ""), width, height, 0, 0, width, height, pixels);
    }
}
