using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>Refuses names and greetings that others shouldn't have to read. Without its words it refuses everything.</summary>
public sealed class NGTableManager : TableManager<NGTableManager, NGTable>
{
    protected override string assetName => "ng_words";

    public static bool CheckNGWord(string? text) => !string.IsNullOrEmpty(text) && instance?.file?.CheckNGWord(text) != false;

    public static bool CheckNGWord(string? text, out string[] found)
    {
        found = [];
        return !string.IsNullOrEmpty(text) && instance?.file?.CheckNGWord(text, out found) != false;
    }

    public static string Filtering(string text) => instance?.file?.Filtering(text) ?? text;
}
