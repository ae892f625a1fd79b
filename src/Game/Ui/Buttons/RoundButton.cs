using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A round button with an icon, its name below it, and a badge when something is new there.</summary>
public sealed class RoundButton : SoundButton
{
    private const float Diameter = 110;
    private const float NameHeight = 28;

    private static readonly Color pressedTint = new(232, 214, 240);

    private readonly Sprite face;
    private readonly Label name;

    public RoundButton(string icon, string text, Action? clicked = null)
        : base(clicked)
    {
        Size = new(Diameter, Diameter);
        Children =
        [
            face = new Sprite("round") { FillsParent = true },
            Icon = new Sprite(icon) { Size = new(70, 70), Position = new(0, 3) },
            name = new Label(text, TextStyles.NoteOutlined) { Position = new(0, -65) },
            Badge = new Badge { Position = new(-14, -14) },
        ];
    }

    public Sprite Icon { get; }

    public Badge Badge { get; }

    public string Text
    {
        get => name.Text;
        set => name.Text = value;
    }

    /// <summary>Lays a dark plate under the name, for a button that stands before a busy picture.</summary>
    public void AddNamePlate() => Children.Insert(name.SiblingIndex, new Sprite("plate_small")
    {
        Position = name.Position,
        Size = new((Text.Length * name.FontSize) + 24, NameHeight + 6),
        Tint = Palette.Ink,
    });

    /// <summary>The name below is a part of the button.</summary>
    protected override bool Covers(Vector2 place) => base.Covers(place) || base.Covers(place + new Vector2(0, NameHeight));

    protected override void ShowState() => face.Tint = IsPressed ? pressedTint : Color.White;
}
