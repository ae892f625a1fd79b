using System.Globalization;

namespace Vivevu.Engine;

/// <summary>
/// Reads the marks in a text: <c>&lt;color=red&gt;</c>, <c>&lt;color="yellow"&gt;</c>, <c>&lt;color=#ff8800&gt;</c>,
/// <c>&lt;size=48&gt;</c> and <c>&lt;b&gt;</c>, each up to its <c>&lt;/…&gt;</c>, one within the other. Whatever else
/// stands in such brackets is plain text.
/// </summary>
public static class TextMarks
{
    /// <summary>The colours that have a name. They glow a little softer than pure ones, on paper as on the night.</summary>
    public static Dictionary<string, Color> Colours { get; } = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = new(42, 16, 57),
        ["red"] = new(232, 70, 60),
        ["yellow"] = new(255, 208, 46),
        ["orange"] = new(255, 138, 36),
        ["green"] = new(31, 150, 112),
        ["blue"] = new(63, 99, 230),
        ["purple"] = new(154, 75, 224),
        ["grey"] = new(165, 154, 184),
        ["gray"] = new(165, 154, 184),
    };

    /// <summary>A text as the player reads it.</summary>
    public static string Remove(string text)
    {
        var letters = new List<Letter>();
        Read(text, 1, FontWeight.Heavy, letters);
        return string.Concat(letters.Select(letter => char.ConvertFromUtf32(letter.Code)));
    }

    /// <summary>A colour by its name or as #rrggbb, or none if it is neither.</summary>
    public static Color? FindColour(string name)
    {
        if (Colours.TryGetValue(name, out var colour))
            return colour;

        return name is ['#', _, _, _, _, _, _]
            && int.TryParse(name.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var hex)
            ? new Color(hex >> 16, (hex >> 8) & 255, hex & 255)
            : null;
    }

    internal static void Read(string text, float size, FontWeight weight, List<Letter> letters)
    {
        if (!text.Contains('<'))
        {
            ReadPlain(text, size, weight, letters);
            return;
        }

        var style = new Letter(0, weight, size, null);
        var open = new Stack<(string Mark, Letter Before)>();

        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && text.IndexOf('>', i) is > 0 and var end && Apply(text[(i + 1)..end], ref style, open))
            {
                i = end;
                continue;
            }

            Add(text, ref i, style, letters);
        }
    }

    /// <summary>Takes a text as it stands, as for what players have typed.</summary>
    internal static void ReadPlain(string text, float size, FontWeight weight, List<Letter> letters)
    {
        for (var i = 0; i < text.Length; i++)
            Add(text, ref i, new Letter(0, weight, size, null), letters);
    }

    private static void Add(string text, ref int i, Letter style, List<Letter> letters)
    {
        if (text[i] == '\r')
            return;

        // A lone half of a pair, as a cut text may end with, is left out.
        if (!char.IsSurrogate(text[i]))
            letters.Add(style with { Code = text[i] });
        else if (i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1]))
            letters.Add(style with { Code = char.ConvertToUtf32(text[i], text[++i]) });
    }

    private static bool Apply(string mark, ref Letter style, Stack<(string Mark, Letter Before)> open)
    {
        if (mark.StartsWith('/'))
        {
            if (!open.TryPeek(out var last) || !last.Mark.Equals(mark[1..], StringComparison.OrdinalIgnoreCase))
                return mark is "/color" or "/size" or "/b";

            style = open.Pop().Before;
            return true;
        }

        var (name, value) = mark.IndexOf('=') is > 0 and var sign
            ? (mark[..sign].Trim().ToLowerInvariant(), mark[(sign + 1)..].Trim().Trim('"'))
            : (mark.Trim().ToLowerInvariant(), "");

        var before = style;

        switch (name)
        {
            case "b":
                style.Weight = FontWeight.Black;
                break;

            case "color" when FindColour(value) is { } colour:
                style.Colour = colour;
                break;

            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000:
                style.Size = size;
                break;

            default:
                return false;
        }

        open.Push((name, before));
        return true;
    }
}
