using System.Globalization;

namespace Vivevu.Content.Tables;

/// <summary>How much text fits: every row of a text has a length that all screens can show.</summary>
public static class Typography
{
    private const int LongestRow = 20;

    public static IEnumerable<string> Check(string text, int mostRows)
    {
        var rows = text.Split('\n');

        if (rows.Length > mostRows)
            yield return $"{rows.Length} rows, at most {mostRows} fit.";

        foreach (var row in rows)
        {
            var length = new StringInfo(row).LengthInTextElements;
            if (length > LongestRow)
                yield return $"{length} letters in \"{row}\", at most {LongestRow} fit.";
        }
    }
}
