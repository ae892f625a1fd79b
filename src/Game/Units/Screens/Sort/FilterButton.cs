using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Shows or hides the units of one colour or one rarity. While it hides them it is grey.</summary>
public sealed class FilterButton : SoundButton
{
    public const int Colours = 8;

    private const float HiddenShade = 0.6f;

    private readonly Sprite face;
    private readonly Color colour;

    private FilterButton(Sprite face, Node sign, Action clicked)
        : base(clicked)
    {
        (this.face, colour, Size) = (face, face.Tint, face.Size);
        Add(face).Add(sign);
    }

    public bool Hides
    {
        get;
        set
        {
            field = value;
            face.Tint = value ? new Color(colour.ToVector3() * HiddenShade) : colour;
            face.Alpha = value ? 0.4f : 1;
        }
    }

    /// <summary>A button for each colour; a tap tells its place among them.</summary>
    public static FilterButton[] ForColours(float size, Action<int> tapped) =>
    [
        .. Enumerable.Range(0, Colours).Select(at => new FilterButton(
            new Sprite("colour_disc") { Size = new(size), Tint = Palette.OfBubble(at + 1) },
            new Sprite($"mark_{at + 1:D4}") { Size = new(size * 0.64f) },
            () => tapped(at)) { Name = $"colour_{at + 1}" }),
    ];

    /// <summary>A button for each rarity; a tap tells its place among them.</summary>
    public static FilterButton[] ForRarities(Action<int> tapped) =>
    [
        .. Enumerable.Range(0, UnitLevelData.RARE_COUNT).Select(at => new FilterButton(
            new Sprite("button_gold") { Size = new(112, 76) },
            new Label($"★{at + 1}", TextStyles.Body) { Position = new(0, 3) },
            () => tapped(at))),
    ];

    /// <summary>A button for each word; a tap tells its place among them.</summary>
    public static FilterButton[] ForWords(IEnumerable<string> words, Action<int> tapped) =>
    [
        .. words.Select((word, at) => new FilterButton(
            new Sprite("button_gold") { Size = new(250, 76) },
            new Label(word, TextStyles.Body) { Position = new(0, 3) },
            () => tapped(at))),
    ];

    public static void Show(FilterButton[] buttons, bool[] hidden)
    {
        for (var at = 0; at < buttons.Length; at++)
            buttons[at].Hides = hidden[at];
    }
}
