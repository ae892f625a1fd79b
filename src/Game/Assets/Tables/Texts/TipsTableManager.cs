/*
 * Draws a random tip from the loaded table or, while there is none, from the shipped copy, which
 * is read once and then kept.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class TipsTableManager : TableManager<TipsTableManager, TipsTable>
{
    private static TipsTable? file_app;

    protected override string assetName => "table_tips";

    /// <summary>A random tip.</summary>
    public static string Get(Random random) => (instance?.file ?? GetLocal()).Rot(random);

    public static TipsTable GetLocal() => file_app ??= ShippedTable.Read<TipsTable>("table_tips");
}
