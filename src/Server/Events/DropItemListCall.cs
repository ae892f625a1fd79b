using System.Globalization;
using System.Text.Json.Nodes;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Lists the offers of the drop exchange event.</summary>
public sealed class DropItemListCall(GameTables tables, EventCalendar calendar) : ICall
{
    public string Name => CallNames.DropItemList;

    public Reply Answer(Request request)
    {
        var exchange = calendar.OfType(EventType.DropExchange);
        var record = exchange is null ? new EventRecord() : EventCalendar.Look(exchange, request.Account, request.Time);
        return Reply.Done(new JsonObject
        {
            [EventKey.Menu] = new JsonArray(
                [.. tables.Exchanges.Where(row => row.IventId == exchange?.Id).Select(row => Write(row, record))]),
        });
    }

    private static JsonObject Write(ExchangeRow row, EventRecord record)
    {
        var json = new JsonObject
        {
            [EventKey.Event] = row.IventId,
            [EventKey.Id] = row.Id,
            [ItemKey.Type] = (int)row.ItemType,
            [ItemKey.Id] = row.ItemId,
            [EventKey.Limit] = row.ExchangeRest,
            [EventKey.Exchanged] = record.Exchanged.GetValueOrDefault(row.Id),
        };

        for (var i = 0; i < row.Amounts.Length; i++)
            json[EventKey.Amount + (i + 1).ToString(CultureInfo.InvariantCulture)] = row.Amounts[i];

        return json;
    }
}
