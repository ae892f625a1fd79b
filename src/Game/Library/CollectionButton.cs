using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>A large coloured button of the top page: a sign, a title, and a note below it.</summary>
public sealed class CollectionButton : SoundButton
{
    private readonly Sprite face;
    private readonly Label title;
    private readonly Label note;

    public CollectionButton(string text, string panel, Vector2 size)
    {
        Size = size;

        Children =
        [
            face = new Sprite(panel) { FillsParent = true },
            title = new Label(text, size.Y > 200 ? TextStyles.Title : TextStyles.LargeOutlined)
            {
                Anchor = Corner.Bottom,
                Position = new(0, 68),
            },
            note = new Label("", TextStyles.NoteOutlined.In(Palette.Cream)) { Anchor = Corner.Bottom, Position = new(0, 32) },
            Badge = new Badge { Position = new(-16, -10) },
        ];
    }

    public Badge Badge { get; }

    /// <summary>Shades the panel's own colour.</summary>
    public Color Shade
    {
        set => face.Tint = value;
    }

    public string Note
    {
        set => note.Text = value;
    }

    public Sprite AddSign(string? picture, Vector2? place = null)
        => Add(new Sprite(picture) { Size = new(place is null ? 74 : 96), Fit = Fit.Inside, Position = place ?? new(0, 38) });

    /// <summary>For a low button: the note stands right of the title.</summary>
    public void PutInOneLine() => (title.Position, note.Position) = (new(-10, Size.Y / 2), new(220, (Size.Y / 2) - 2));
}
