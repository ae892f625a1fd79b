using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// The game's text styles: plum on paper, and white with an outline on pictures and colour.
/// <c>new Label("のこり", TextStyles.Note)</c>, or in another colour: <c>TextStyles.Note.In(Palette.Jade)</c>.
/// </summary>
public static class TextStyles
{
    /// <summary>Dates, counts in cells, small print.</summary>
    public static readonly TextStyle Small = new(19, Palette.Plum);

    /// <summary>Lines of a list row, captions, hints.</summary>
    public static readonly TextStyle Note = new(22, Palette.Plum);

    /// <summary>Sentences and names.</summary>
    public static readonly TextStyle Body = new(26, Palette.Plum);

    /// <summary>The lines of a story or a tutorial page.</summary>
    public static readonly TextStyle Speech = new(31, Palette.Plum);

    /// <summary>The one thing that a popup or a panel is about.</summary>
    public static readonly TextStyle Large = new(34, Palette.Plum);

    /// <summary>Descriptions of several lines.</summary>
    public static readonly TextStyle Reading = Note with { Weight = FontWeight.Bold };

    /// <summary>Names the field or the figure below it.</summary>
    public static readonly TextStyle Caption = Small.In(new(160, 96, 46));

    /// <summary>The line below the main button on a dark bar.</summary>
    public static readonly TextStyle BarHint = Small.In(new(199, 174, 232)) with { Weight = FontWeight.Bold };

    public static readonly TextStyle Warning = Note.In(Palette.Red);

    /// <summary>Amounts and counters.</summary>
    public static readonly TextStyle Number = Body with { Weight = FontWeight.Black };

    /// <summary>The big red number of a dial or a result.</summary>
    public static readonly TextStyle Counter = new(48, Palette.Red, Weight: FontWeight.Black);

    /// <summary>A result that a whole popup or stage is about.</summary>
    public static readonly TextStyle Verdict = Counter with { Size = 78 };

    public static readonly TextStyle SmallOutlined = Outlined(Small.Size);
    public static readonly TextStyle NoteOutlined = Outlined(Note.Size);
    public static readonly TextStyle BodyOutlined = Outlined(Body.Size);
    public static readonly TextStyle SpeechOutlined = Outlined(Speech.Size);
    public static readonly TextStyle LargeOutlined = Outlined(Large.Size);

    /// <summary>The title of a popup.</summary>
    public static readonly TextStyle Title = Outlined(42);

    /// <summary>Scores, and the words of a big moment.</summary>
    public static readonly TextStyle Huge = Outlined(56);

    /// <summary>One word called across the whole screen.</summary>
    public static readonly TextStyle Shout = Outlined(92) with { Weight = FontWeight.Black };

    private static TextStyle Outlined(float size) => new(size, Color.White, Palette.Ink);
}
