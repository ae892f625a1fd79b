using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A white field under a caption. Its text shows exactly as it stands, since a player may have typed it.</summary>
public sealed class CaptionedText : Sprite
{
    private readonly Label value;

    public CaptionedText(string caption, Vector2 size)
        : base("input")
    {
        Size = size;

        Children =
        [
            Placing.Text(caption, TextStyles.Caption, x: 8, y: -14, width: size.X),
            value = new Label("", TextStyles.Body) { Size = size - new Vector2(48, 12), Align = Corner.Left, HasMarks = false },
        ];
    }

    public string Text
    {
        set => this.value.Text = value;
    }
}
