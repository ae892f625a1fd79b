using StbImageSharp;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Drawing;

public class PngTests
{
    [Test]
    public void SavedPictureReadsBack()
    {
        var path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "new", "a.png");
        Png.Save(path, 2, 2, [Color.Red, Color.Lime, Color.Blue, Color.White]);

        var image = ImageResult.FromMemory(File.ReadAllBytes(path), ColorComponents.RedGreenBlue);

        Assert.That((image.Width, image.Height), Is.EqualTo((2, 2)));
        Assert.That(image.Data, Is.EqualTo(new byte[] { 255, 0, 0, 0, 255, 0, 0, 0, 255, 255, 255, 255 }));
    }
}
