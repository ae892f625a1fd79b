using Vivevu.Engine;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class TextTableManager : TableManager<TextTableManager, TextDictionaryFile>
{
    private static TextDictionaryFile? file_app;

    protected override string assetName => "text_datas";

    private static TextDictionaryFile Texts => instance?.file ?? (file_app ??= ShippedTable.Read<TextDictionaryFile>("text_datas_common"));

    public static bool Has(string key) => Texts.dic.ContainsKey(key);

    /// <summary>The text of a key with its arguments filled in. An unknown key is a fault, and its text says so.</summary>
    public static string Get(string? key, params ReadOnlySpan<object?> args)
    {
        if (!string.IsNullOrEmpty(key) && !Has(key))
            Faults.Unknown("text key", key);

        return Texts.GetText(key, args);
    }
}
