using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Api;
using Vivevu.Server.Player;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>When events begin and end. Runs last whole local days from the day that the account was created, without a gap.</summary>
public sealed class EventCalendar(GameTables tables)
{
    public IReadOnlyList<EventRow> Running => tables.Events;

    public EventRow? Find(int id) => tables.Events.FirstOrDefault(row => row.Id == id);

    public EventRow? OfType(EventType type) => tables.Events.FirstOrDefault(row => row.Type == type);

    public static int RunOf(EventRow row, Account account, ServerTime time)
        => Math.Max(0, time.Day - time.At(account.CreatedAt).Day) / row.Days;

    /// <summary>The first and the last second of the current run.</summary>
    public static (long Start, long End) TimeOf(EventRow row, Account account, ServerTime time)
    {
        var first = time.At(account.CreatedAt).Day + (RunOf(row, account, time) * row.Days);
        return (time.StartOf(first), time.StartOf(first + row.Days) - 1);
    }

    /// <summary>The record of the run at that time, to be changed.</summary>
    public static EventRecord RecordOf(EventRow row, Account account, ServerTime time)
        => account.Events.For(row.Id, RunOf(row, account, time));

    /// <summary>The same, only to be read.</summary>
    public static EventRecord Look(EventRow row, Account account, ServerTime time)
        => account.Events.Look(row.Id, RunOf(row, account, time));

    /// <summary>What the partner of a party multiplies the event's drops or points by.</summary>
    public static float PartnerRate(EventRow row, Account account, Party party)
        => account.Units.Find(party.Partner) is { } partner ? EventRules.UnitRate(row.Units, row.Rates, partner.Kind) : 1;
}
