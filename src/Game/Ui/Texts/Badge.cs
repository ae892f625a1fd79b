using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A red disc on the shoulder of its owner: something is new there. Without a text it is gone.</summary>
public sealed class Badge : Sprite
{
    private const float NodTime = 0.5f;
    private const float NodPause = 3;

    private readonly Label label;
    private float age;

    public Badge(string text = "")
        : base("icon_badge")
    {
        Anchor = Corner.TopRight;
        Position = new(-6, -6);
        Size = new(42, 42);
        label = Add(new Label(text, TextStyles.Note.In(Color.White)) { Size = new(32, 34) });
        Text = text;
    }

    public string Text
    {
        get => label.Text;
        set
        {
            label.Text = value;
            Alpha = value.Length > 0 ? 1 : 0;

            // A long number widens the disc.
            Size = new(value.Length > 2 ? 18 + (13 * value.Length) : 42, 42);
            label.Size = new(Size.X - 10, 34);
        }
    }

    /// <summary>How many things are new.</summary>
    public int Count
    {
        set => Text = value > 0 ? $"{value}" : "";
    }

    public override void Update(float seconds)
    {
        age = (age + GameTime.Step) % (NodPause + NodTime);
        Rotation = age < NodTime ? 14 * MathF.Sin(age / NodTime * MathF.PI * 4) * (1 - (age / NodTime)) : 0;
    }
}
