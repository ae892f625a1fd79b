/*
 * Hands out items of the loaded table, singly by id or as the table's own dictionary; an unknown
 * id doesn't throw.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class HanafudaTableManager : TableManager<HanafudaTableManager, HanafudaTable>
{
    protected override string assetName => "table_hanafuda";

    public HanafudaTable.HanahudaItem? GetHanahuda(int id) => Table.dataHanahuda.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, HanafudaTable.HanahudaItem> GetHanahudas() => Table.dataHanahuda;
}
