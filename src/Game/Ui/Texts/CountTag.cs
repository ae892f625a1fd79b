using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A count on the corner of a picture. Its dark plate keeps it readable in a small window; without a text it is gone.</summary>
public sealed class CountTag : Sprite
{
    private readonly Label label;

    public CountTag(string text = "")
        : base("plate_small")
    {
        label = Add(new Label("", TextStyles.Note.In(Color.White)));
        (Tint, Pivot, Text) = (Palette.Plum, Corner.Right, text);
    }

    public string Text
    {
        get => label.Text;
        set => (label.Text, IsActive) = (value, value.Length > 0);
    }

    protected override Vector2 NaturalSize => new(label.TextSize.X + 16, 28);
}
