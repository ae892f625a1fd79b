using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A small plate with a few words: the heading of a section, or a mark on something.</summary>
public sealed class Chip : Sprite
{
    private readonly Label label;

    public Chip(string text, Color? colour = null, float? fontSize = null)
        : base("plate_small")
    {
        label = Add(new Label(text, fontSize ?? TextStyles.Small.Size));
        Tint = colour ?? Palette.Chip;
    }

    public string Text
    {
        get => label.Text;
        set => label.Text = value;
    }

    protected override Vector2 NaturalSize => new(label.TextSize.X + 32, label.FontSize * 1.6f);
}
