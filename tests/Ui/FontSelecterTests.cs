using Vivevu.Engine;
using Vivevu.Tests.Play;
using Vivevu.Ui;

namespace Vivevu.Tests.Ui;

public class FontSelecterTests
{
    [Test]
    public void AllTextsOfAViewTakeTheReadingFont()
    {
        using var game = new TestGame();
        var hidden = new Label("灯り", TextStyles.Title) { IsActive = false };
        Assert.That(hidden.Weight, Is.Not.EqualTo(FontWeight.Bold));

        game.World.Root.Add(new Node { Children = [new Node { Children = [hidden] }, new FontSelecter()] });
        Assert.That(hidden.Weight, Is.EqualTo(FontWeight.Bold));
    }
}
