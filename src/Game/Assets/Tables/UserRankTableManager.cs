/*
 * Hands out the user rank data from the loaded rank table.
 */
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

public sealed class UserRankTableManager : TableManager<UserRankTableManager, UserRankTable>
{
    protected override string assetName => "table_rank";

    public UserRankTable.Data GetTable() => Table.Get();
}
