using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Items;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Exchanges event items for a reward in the drop exchange event.</summary>
public sealed class DropItemChangeCall(GameTables tables, EventCalendar calendar, Rewards rewards) : ICall
{
    public string Name => CallNames.DropItemChange;

    public Reply Answer(Request request)
    {
        var exchange = calendar.OfType(EventType.DropExchange);
        var row = tables.Exchanges.FirstOrDefault(row => row.IventId == exchange?.Id && row.Id == request.Int(EventKey.Row));

        if (exchange is null || row is null || request.Int(EventKey.Num) < 1)
            return Reply.Refuse(EventExchangeCode.Unknown);

        var record = EventCalendar.RecordOf(exchange, request.Account, request.Time);
        var code = Exchange(request.Account, exchange, row, record, request.Int(EventKey.Num), request.Time);
        return code == EventExchangeCode.Done ? Reply.Done() : Reply.Refuse(code);
    }

    public EventExchangeCode Exchange(Account account, EventRow exchange, ExchangeRow row, EventRecord record, int times, ServerTime time)
    {
        var done = record.Exchanged.GetValueOrDefault(row.Id);

        if (times > row.ExchangeRest - done)
            return EventExchangeCode.UsedUp;

        (int Item, int Count)[] prices =
        [
            .. exchange.Items.Zip(row.Amounts, (item, amount) => (item, amount * times)).Where(price => price.Item2 > 0),
        ];

        if (prices.Any(price => account.Items.Count(PresentType.Event, price.Item) < price.Count))
            return EventExchangeCode.TooFew;

        foreach (var (item, count) in prices)
            account.Items.Take(PresentType.Event, item, count);

        rewards.Give(account, new Reward(row.ItemType, row.ItemId, times * EventRules.ExchangedCount(row.ItemType)), time);
        record.Exchanged[row.Id] = done + times;
        return EventExchangeCode.Done;
    }
}
