using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>When events begin and end. Their first run starts when the account is created, and runs follow without a gap.</summary>
public sealed class EventCalendar(GameTables tables)
{
    public const int Map = 1;
    public const int DropExchange = 2;
    public const int ClearLoop = 3;
    public const int Ranking = 4;

    public const int FirstReward = 1;

    private const long OneDay = 86400;

    public IReadOnlyList<EventRow> Running => tables.Events;

    public EventRow? Find(int id) => tables.Events.FirstOrDefault(row => row.Id == id);

    public EventRow? OfType(int type) => tables.Events.FirstOrDefault(row => row.Type == type);

    public static int RunOf(EventRow row, Account account, long now) => (int)(Math.Max(0, now - FirstDay(account)) / (row.Days * OneDay));

    public static (long Start, long End) TimeOf(EventRow row, Account account, long now)
    {
        var start = FirstDay(account) + (RunOf(row, account, now) * row.Days * OneDay);
        return (start, start + (row.Days * OneDay) - 1);
    }

    public static EventRecord RecordOf(EventRow row, Request request) => request.Account.Events.For(row.Id, RunOf(row, request.Account, request.Now));

    /// <summary>What the player's partner multiplies the event's drops or points by.</summary>
    public static float PartnerRate(EventRow row, Account account)
        => account.Units.Find(account.Units.Party.Partner) is { } partner ? EventRules.UnitRate(row.Units, row.Rates, partner.Kind) : 1;

    private static long FirstDay(Account account) => account.CreatedAt - (account.CreatedAt % OneDay);
}
