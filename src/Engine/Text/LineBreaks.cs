using System.Buffers;

namespace Vivevu.Engine;

/// <summary>Where a line may end: between any two Japanese letters, but for marks that cling to their neighbour.</summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> neverFirst = SearchValues.Create(
        "、。，．・：；？！!?,.:;)]}）］｝〕〉》」』】〙〗〟’”»゛゜ヽヾゝゞ々〻ー～〜…‥％%℃"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ♪");

    private static readonly SearchValues<char> neverLast = SearchValues.Create("([{（［｛〔〈《「『【〘〖〝‘“«￥¥＄$＋№");

    public static bool MayBreak(int before, int after)
    {
        // Spaces hang over the end of a line.
        if (IsSpace(after))
            return false;

        if (IsSpace(before))
            return true;

        if (Has(neverFirst, after) || Has(neverLast, before))
            return false;

        return IsJapanese(before) || IsJapanese(after);
    }

    public static bool IsSpace(int letter) => letter is ' ' or '\u3000';

    private static bool IsJapanese(int letter) => letter >= 0x2E80;

    private static bool Has(SearchValues<char> set, int letter) => letter <= char.MaxValue && set.Contains((char)letter);
}
