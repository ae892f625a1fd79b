using System.Globalization;

namespace Vivevu.Rules.Tables;

/// <summary>Everything the player reads, by key.</summary>
public sealed class TextDictionaryFile
{
    public IReadOnlyDictionary<string, string> dic { get; init; } = new Dictionary<string, string>();

    /// <summary>
    /// The text with its arguments filled in. A key without a text gives a marker, by which callers notice that there is none.
    /// </summary>
    public string GetText(string? key, params ReadOnlySpan<object?> args)
    {
        if (string.IsNullOrEmpty(key))
            return "";

        if (!dic.TryGetValue(key, out var text))
            return $"unknown key : {key}";

        if (args.IsEmpty)
            return text;

        try
        {
            return string.Format(CultureInfo.CurrentCulture, text, args);
        }
        catch (FormatException)
        {
            // The text asks for more than its caller gave: shown as it stands rather than not at all.
            return text;
        }
    }
}
