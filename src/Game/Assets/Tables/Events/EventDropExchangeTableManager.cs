using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>The offers of the running drop exchange. The shop lists the server's instead, which know what is left of each.</summary>
public sealed class EventDropExchangeTableManager : TableManager<EventDropExchangeTableManager, EventDropExchangeTable>
{
    public EventDropExchangeTable.Param[] datas => [.. Table.list.Where(row => row.event_id == EventId).OrderBy(row => row.id)];

    protected override string assetName => "table_event_dropexchange";

    private static int EventId => EventResources.instance?.GetEventId(EventType.DropExchange) ?? 0;

    public EventDropExchangeTable.Param? GetData(int id) => datas.FirstOrDefault(row => row.id == id);

    public int GetDataCount() => datas.Length;
}
