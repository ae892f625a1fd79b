using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class TextTableManager : TableManager<TextTableManager, TextDictionaryFile>
{
    private static TextDictionaryFile? file_app;

    protected override string assetName => "text_datas";

    /// <summary>The text of a key with its arguments filled in. There is always one: for an unknown key it says so.</summary>
    public static string Get(string? key, params ReadOnlySpan<object?> args)
        => (instance?.file ?? (file_app ??= ShippedTable.Read<TextDictionaryFile>("text_datas_common"))).GetText(key, args);
}
