using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A few things one below the other. It is as high as they are, up to a limit; beyond that they scroll.</summary>
public class ScrollColumn : ScrollView
{
    private readonly float maxHeight;

    public ScrollColumn(float width, float maxHeight)
    {
        this.maxHeight = maxHeight;
        Content = Items = new Column { Size = new(width, 0), FitsHeight = true, Spacing = 8 };
    }

    public Column Items { get; }

    protected override Vector2 NaturalSize => new(Items.Size.X, Math.Min(Items.Size.Y, maxHeight));

    /// <summary>Shows other things, from the top.</summary>
    public void Show(IEnumerable<Node> items)
    {
        Items.DestroyChildren();

        foreach (var item in items)
            Items.Add(item);

        Items.Arrange();
        Stop();
        Items.Position = Vector2.Zero;
    }

    public override void LateUpdate(float seconds)
    {
        IsVertical = Items.Size.Y > maxHeight;
        base.LateUpdate(seconds);
    }
}
