/*
 * Answers recipe queries from its table, which MasterTables.IELoadDataTables doesn't load; a query
 * before it is loaded throws.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class GokurakuTableManager : TableManager<GokurakuTableManager, GokurakuTable>
{
    protected override string assetName => "table_gokuraku";

    public GokurakuTable.Recipe? GetRecipe(int id) => Table.GetRecipe(id);

    public List<GokurakuTable.Recipe> GetRecipes() => Table.GetRecipes();
}
