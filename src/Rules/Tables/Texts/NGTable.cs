using System.Globalization;
using System.Text.RegularExpressions;

namespace Vivevu.Rules.Tables;

/// <summary>What names and greetings must not hold: forbidden words, and ways to reach somebody outside the game.</summary>
public sealed partial class NGTable
{
    private const CompareOptions AsRead = CompareOptions.IgnoreCase | CompareOptions.IgnoreKanaType | CompareOptions.IgnoreWidth;

    // The players' language, whatever this machine speaks.
    private static readonly CompareInfo reading = CultureInfo.GetCultureInfo("ja-JP").CompareInfo;

    // Phone numbers, mail addresses, postal codes, web addresses.
    private static readonly Regex[] patterns = [Phone(), Mail(), Postcode(), Web()];

    public IReadOnlyList<string> wordsRaw { get; init; } = [];

    // A word that nobody can see, or made of the mask's own sign, would be found again for ever.
    private IReadOnlyList<string> words
        => field ??= [.. wordsRaw.Where(word => Find(new string('*', word.Length), word, 0).Index < 0 && Find("ん", word, 0).Length != 0)];

    public bool CheckNGWord(string? text)
        => !string.IsNullOrEmpty(text)
            && (words.Any(word => Find(text, word, 0).Index >= 0) || patterns.Any(pattern => pattern.IsMatch(text)));

    /// <summary>The same, and what exactly isn't allowed.</summary>
    public bool CheckNGWord(string? text, out string[] found)
    {
        text ??= "";
        found = [.. Runs(text).Select(run => text[run]).Distinct()];
        return found.Length > 0;
    }

    /// <summary>The text with an asterisk for each letter that isn't allowed.</summary>
    public string Filtering(string text)
    {
        var letters = text.ToCharArray();

        foreach (var run in Runs(text))
            letters.AsSpan(run).Fill('*');

        return new string(letters);
    }

    private IEnumerable<Range> Runs(string text)
    {
        foreach (var word in words)
        {
            for (var from = 0; Find(text, word, from) is { Index: >= 0 } place; from = place.Index + place.Length)
                yield return place.Index..(place.Index + place.Length);
        }

        foreach (var match in patterns.SelectMany(pattern => pattern.Matches(text)))
            yield return match.Index..(match.Index + match.Length);
    }

    /// <summary>Letters count as equal when they sound the same: あ, ア and ｱ, but not は and ば.</summary>
    private static (int Index, int Length) Find(string text, string word, int from)
    {
        var index = reading.IndexOf(text.AsSpan(from), word, AsRead, out var length);
        return index < 0 || length == 0 ? (-1, index < 0 ? -1 : 0) : (from + index, length);
    }

    [GeneratedRegex(@"([0０]\d{9,10})|([0０]\d{1,3}[-―ー－—]\d{1,4}[-―ー－—]\d{3,4})")]
    private static partial Regex Phone();

    [GeneratedRegex(@"[-―ー－—a-zA-Z0-9ａ-ｚＡ-Ｚ０-９_＿]+[@＠][-―ー－—a-zA-Z0-9ａ-ｚＡ-Ｚ０-９_＿]+[.．][-―ー－—a-zA-Z0-9ａ-ｚＡ-Ｚ０-９_＿.．]+")]
    private static partial Regex Mail();

    [GeneratedRegex(@"\d{3}[-―ー－—]\d{4}")]
    private static partial Regex Postcode();

    [GeneratedRegex(@"([a-zA-Zａ-ｚＡ-Ｚ]{3,5})([:：][/／][/／][-―ー－—_＿.．!！~～*＊’()a-zA-Z0-9ａ-ｚＡ-Ｚ０-９;；\￥/／?？:：@＠&＆=＝+＋$＄,，%％#＃]+)")]
    private static partial Regex Web();
}
