/*
 * Checks the picture size that ScreenQuality chooses for a screen and a quality setting.
 */
using Vivevu.App;

namespace Vivevu.Tests.App;

public class ScreenQualityTests
{
    /// <summary>
    /// Choice 1 halves 1350 to 675. Half of 900 would be 450, so 540 by 960 is taken instead, but a
    /// screen already smaller than that keeps its size.
    /// </summary>
    [TestCase(0, 1350, 2400, 1350, 2400)]
    [TestCase(1, 1350, 2400, 675, 1200)]
    [TestCase(1, 900, 1600, 540, 960)]
    [TestCase(1, 450, 800, 450, 800)]
    public void LessQualityTakesFewerPixelsButNeverTooFew(int choice, int width, int height, int expectedWidth, int expectedHeight)
    {
        SystemFileConfig.instance.SetData(SystemFileConfig.Keys.Quality, choice);
        var quality = new ScreenQuality(width, height);
        quality.Execute();
        Assert.That((quality.currentW, quality.currentH), Is.EqualTo((expectedWidth, expectedHeight)));
    }
}
