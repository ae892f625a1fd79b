using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Drawing;

public class ScreenTests
{
    [TestCase(750, 1334, 1334, 0, 0, Description = "as designed")]
    [TestCase(1500, 3000, 1500, 0, 0, Description = "a taller screen shows more")]
    [TestCase(750, 2000, 1667, 0, 166.5f, Description = "but not without end")]
    [TestCase(1334, 1334, 1334, 292, 0, Description = "a wide one has side bars")]
    public void GameLiesInTheMiddleOfItsWindow(int width, int height, float gameHeight, float sideBar, float topBar)
    {
        var screen = new Screen(width, height);

        Assert.That(screen.Size, Is.EqualTo(new Vector2(750, gameHeight)));
        Assert.That(-screen.View.Left, Is.EqualTo(sideBar).Within(0.1));
        Assert.That(-screen.View.Bottom, Is.EqualTo(topBar).Within(0.1));

        var middle = screen.ToWorld(new Vector2(width, height) / 2);
        Assert.That(middle.X, Is.EqualTo(375).Within(0.01));
        Assert.That(middle.Y, Is.EqualTo(gameHeight / 2).Within(0.01));
        Assert.That(screen.ToPixel(middle).Y, Is.EqualTo(height / 2f).Within(0.01));
    }
}
