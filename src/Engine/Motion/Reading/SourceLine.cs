/*
 * Cuts the text of a motion into lines of words and reads each line from left to right. Split
 * builds the lines; after that a cursor in each line marks the next unread word, so calls must
 * come in the order of the words. Word hands out that word and moves on, and the readers of
 * numbers, pairs, colours and keys build on it. Text that doesn't fit ends in a
 * FaultyLineException with the line's number, while Take, Starts and IsNumber just answer false.
 */
using System.Globalization;

namespace Vivevu.Engine;

/// <summary>A line of a motion's text, read word by word.</summary>
internal sealed class SourceLine
{
    private readonly string[] words;
    /// <summary>
    /// Index of the first unread word; it only grows, and equals words.Length once all are read.
    /// </summary>
    private int next;

    private SourceLine(int number, int indent, string[] words)
    {
        LineNumber = number;
        Indent = indent;
        this.words = words;
    }

    public int LineNumber { get; }

    public int Indent { get; }

    public bool IsDone => next == words.Length;

    /// <summary>
    /// The lines that say something; a "#" that stands alone begins a remark. A line of keys alone continues the one before.
    /// </summary>
    public static List<SourceLine> Split(string text)
    {
        var lines = new List<SourceLine>();
        var number = 0;

        foreach (var raw in text.Split('\n'))
        {
            number++;
            var words = raw.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            var remark = Array.IndexOf(words, "#");

            // Only a lone "#" counts, so a colour such as #ffcf57 survives.
            if (remark >= 0)
                words = words[..remark];

            // A first word like "0.5:2" or "+0.1:1" marks a line of keys. Its words join the line
            // before, which keeps its own number and indent, so a fault in them is reported at the
            // line where the course began. With no line before, it stands as a line of its own.
            if (words is [var first, ..] && IsKey(first) && lines is [.., var before])
                lines[^1] = new SourceLine(before.LineNumber, before.Indent, [.. before.words, .. words]);
            else if (words.Length > 0)
                lines.Add(new SourceLine(number, raw.Length - raw.TrimStart().Length, words));
        }

        return lines;

        static bool IsKey(string word) => word[0] is '+' or (>= '0' and <= '9') && word.Contains(':');
    }

    public FaultyLineException Wrong(string message) => new(LineNumber, message);

    /// <summary>
    /// Looks at the first word wherever the cursor is. Split keeps no line without words, so there
    /// is always one.
    /// </summary>
    public bool Starts(string word) => words[0] == word;

    public bool Take(string word)
    {
        if (IsDone || words[next] != word)
            return false;

        next++;
        return true;
    }

    public string Word(string what) => IsDone ? throw Wrong($"{what} is missing at the end.") : words[next++];

    /// <summary>All that is left, as a text for players.</summary>
    public string Rest()
    {
        var rest = string.Join(' ', words[next..]);
        next = words.Length;
        return rest;
    }

    public bool IsNumber => !IsDone && float.TryParse(words[next], CultureInfo.InvariantCulture, out _);

    public float Number(string what = "a number") => ToNumber(Word(what));

    public string[] List(string what) => Word(what).Split(',');

    /// <summary>"40" for both, or "40,20".</summary>
    public Vector2 Pair()
    {
        var numbers = List("a number or a pair");
        // A single number is both first and last element, so "40" gives 40 and 40.
        return numbers.Length <= 2
            ? new Vector2(ToNumber(numbers[0]), ToNumber(numbers[^1]))
            : throw Wrong("a pair is two numbers, such as 40,20.");
    }

    /// <summary>"40", or "20..40" for anything between.</summary>
    public Spread Spread()
    {
        var numbers = Word("a number").Split("..");
        return numbers.Length <= 2
            ? new Spread(ToNumber(numbers[0]), ToNumber(numbers[^1]))
            : throw Wrong("a spread is two numbers, such as 20..40.");
    }

    public Color Tint() => ToColor(Word("a colour"));

    public Color[] Tints() => [.. List("a colour").Select(ToColor)];

    /// <summary>"0:1 0.2:1.5 outBack +0.1:1": times and values, and the way to each. Text values stay text.</summary>
    public List<(float Time, string Value, Easing? Ease)> Keys()
    {
        var keys = new List<(float, string, Easing?)>();
        // Below zero, so that a first key at time 0 passes the check for rising times.
        var last = -1f;

        // Stops at the first word that isn't two pieces around one colon, and leaves it unread for
        // the caller.
        while (!IsDone && words[next].Split(':') is [var when, var value])
        {
            next++;
            // A plus counts from the key before: after 0.2, "+0.1" gives 0.3. On a first key it
            // counts from 0, not from the -1 above.
            var time = ToNumber(when) + (when[0] == '+' ? Math.Max(last, 0) : 0);

            if (time <= last)
                throw Wrong($"the key \"{when}:{value}\" comes no later than the one before.");

            last = time;
            keys.Add((time, value, TakeEase()));
        }

        return keys.Count > 0 ? keys : throw Wrong("keys are missing, such as 0:1 0.5:2 outBack.");
    }

    public Curve Curve() => new([.. Keys().Select(key => new CurveKey(key.Time, ToNumber(key.Value), key.Ease))]);

    public float ToNumber(string word)
        => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong($"\"{word}\" is no number.");

    public Color ToColor(string word)
    {
        // The length counts the "#", so six or eight digits pass, which always fit into a uint.
        if (word.Length is not (7 or 9) || word[0] != '#' || !uint.TryParse(word[1..], NumberStyles.HexNumber, null, out var rgb))
            throw Wrong($"\"{word}\" is no colour; one looks like #ffcf57.");

        // Each cast keeps the lowest eight bits: #ffcf57 gives 255, 207 and 87. Eight digits move
        // every pair up by one byte, hence the shift by 24.
        return word.Length == 7
            ? new Color((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb)
            : new Color((byte)(rgb >> 24), (byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
    }

    public void End()
    {
        if (!IsDone)
            throw Wrong($"\"{words[next]}\" has no meaning here.");
    }

    private Easing? TakeEase()
    {
        if (Take("jump"))
            return null;

        // Things of rubber and paper never move evenly, so that isn't the default.
        if (IsDone || Ease.Find(words[next]) is not { } ease)
            return Ease.InOutSine;

        next++;
        return ease;
    }
}

/// <summary>What is wrong with one line of a motion's text.</summary>
internal sealed class FaultyLineException(int line, string message) : Exception(message)
{
    public int Line => line;
}
