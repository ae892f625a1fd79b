using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Controls;

public class LayoutTests
{
    [Test]
    public void ARowStandsInTheMiddle()
    {
        var row = Show(new Row { Size = new(300, 100), Spacing = 10, Children = [Item(50), Item(100)] });
        Assert.That(row.Children.Select(item => item.LocalPosition.X), Is.EqualTo(new[] { -55f, 30 }));
    }

    [Test]
    public void AColumnGrowsWithItsChildrenAndSkipsHiddenOnes()
    {
        var hidden = Item(70);
        hidden.IsActive = false;
        var column = Show(new Column
        {
            FitsHeight = true,
            Spacing = 10,
            Padding = new(20),
            Children = [new Node { FillsParent = true }, Item(50), hidden, new Row { Children = [Item(30)] }],
        });

        Assert.That(column.Size.Y, Is.EqualTo(20 + 50 + 10 + 30 + 20));
        Assert.That(column.Children[0].Size, Is.EqualTo(column.Size), "a background fills it");
        Assert.That(column.Children[1].LocalPosition.Y, Is.EqualTo(column.Rect.Top - 45));
    }

    [TestCase(false, -55)]
    [TestCase(true, 0)]
    public void TheLastRowOfAGridCanBeCentred(bool centres, float x)
    {
        var grid = Show(new Grid
        {
            Columns = 3,
            Spacing = 5,
            CentresLastRow = centres,
            Children = [Item(50), Item(50), Item(50), Item(50)],
        });
        Assert.That(grid.Children[3].LocalPosition.X, Is.EqualTo(x));
        Assert.That(grid.Children[3].LocalPosition.Y, Is.LessThan(grid.Children[0].LocalPosition.Y));
    }

    [Test]
    public void ASwitchedOffLayoutLeavesItsChildrenAlone()
    {
        var row = Show(new Row { Children = [Item(50)] });
        row.IsOn = false;
        row.Children[0].Position = new(7, 8);
        row.World!.Step();
        Assert.That(row.Children[0].Position, Is.EqualTo(new Vector2(7, 8)));
    }

    private static Node Item(float size) => new() { Size = new(size, size) };

    private static T Show<T>(T layout)
        where T : Layout
    {
        new World().Root.Add(layout);
        return layout;
    }
}
