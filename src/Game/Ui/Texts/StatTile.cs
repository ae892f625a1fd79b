using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A small tile with a caption above a red figure, such as a rank.</summary>
public sealed class StatTile : Sprite
{
    private readonly Label value;

    public StatTile(string caption, float width)
        : base("slot")
    {
        Size = new(width, 110);

        Children =
        [
            new Label(caption, TextStyles.Caption) { Position = new(0, 25) },
            value = new Label("", TextStyles.Large.In(Palette.Red)) { Size = new(width - 34, 48), Position = new(0, -16) },
        ];
    }

    public string Text
    {
        set => this.value.Text = value;
    }
}
