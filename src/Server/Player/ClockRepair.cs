using Vivevu.Server.Api;
using Vivevu.Server.Events;
using Vivevu.Server.Missions;

namespace Vivevu.Server.Player;

/// <summary>
/// Frees a player from what an evening under a wrong clock has left behind: a stored time that lies further ahead than it
/// ever could counts as now.
/// </summary>
public sealed class ClockRepair(EventCalendar calendar)
{
    // A computer that has lost its time begins years ago.
    private static readonly long firstEvening = new DateTimeOffset(2025, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    public void Mend(Account account, ServerTime time)
    {
        // What has only gone back by some hours, as on a journey west, stays, or it would be given twice.
        var latest = time.At(time.Seconds + ServerTime.Days(1));

        // If two evenings lie ahead, it is today's clock that is wrong, and mending would cost the player presents and events.
        if (time.Seconds < firstEvening || account.SeenBefore > latest.Seconds)
            return;

        account.SeenAt = Mend(account.SeenAt);

        // The runs of events count from here.
        account.CreatedAt = Mend(account.CreatedAt);

        account.Logins.LastDay = MendPeriod(account.Logins.LastDay, time => time.Day);
        account.Counters.Today.Period = MendPeriod(account.Counters.Today.Period, time => time.Day);
        account.Counters.ThisWeek.Period = MendPeriod(account.Counters.ThisWeek.Period, time => time.Week);
        account.Counters.ThisSeason.Period = MendPeriod(account.Counters.ThisSeason.Period, MissionCounters.SeasonOf);

        foreach (var row in calendar.Running)
        {
            if (account.Events.Records.TryGetValue(row.Id, out var record))
                record.Run = MendPeriod(record.Run, time => EventCalendar.RunOf(row, account, time));
        }

        account.Play.StartedAt = Mend(account.Play.StartedAt);
        account.Transfer.LockedUntil = Mend(account.Transfer.LockedUntil);

        foreach (var unit in account.Units.List)
            unit.GotAt = Mend(unit.GotAt);

        foreach (var stacks in account.Items.Kinds.Values)
            MendAll(stacks, stack => stack with { GotAt = Mend(stack.GotAt) });

        foreach (var present in account.Presents.List)
        {
            var lead = present.SentAt - Mend(present.SentAt);
            present.SentAt -= lead;
            present.Deadline -= present.Deadline == 0 ? 0 : lead;
            present.TakenAt = Mend(present.TakenAt);
        }

        for (var pot = 0; pot < account.Mixing.Pots.Length; pot++)
        {
            var mix = account.Mixing.Pots[pot];

            if (mix.Start != Mend(mix.Start))
                account.Mixing.Pots[pot] = mix with { Start = time.Seconds - (mix.End - mix.Start), End = time.Seconds };
        }

        account.Peaches.Peaches = account.Peaches.Peaches.ConvertAll(peach => peach with { CreatedAt = Mend(peach.CreatedAt) });

        foreach (var plant in account.Garden.Plants)
            (plant.PlantedAt, plant.CaredAt, plant.RestsUntil) = (Mend(plant.PlantedAt), Mend(plant.CaredAt), Mend(plant.RestsUntil));

        account.Garden.VisitorsUntil = Mend(account.Garden.VisitorsUntil);
        account.Garden.Visitors = account.Garden.Visitors.ConvertAll(visit => visit with { Time = Mend(visit.Time) });
        account.Garden.Visits = account.Garden.Visits.ConvertAll(visit => visit with { Time = Mend(visit.Time) });
        MendAll(account.Garden.Visited, day => MendPeriod(day, time => time.Day));

        MendAll(account.Friends.Friends, Mend);
        MendAll(account.Friends.Asked, Mend);
        MendAll(account.Friends.Asking, Mend);

        long Mend(long moment) => moment > latest.Seconds ? time.Seconds : moment;

        int MendPeriod(int period, Func<ServerTime, int> periodOf) => period > periodOf(latest) ? periodOf(time) : period;
    }

    private static void MendAll<TKey, TValue>(Dictionary<TKey, TValue> entries, Func<TValue, TValue> mend)
        where TKey : notnull
    {
        foreach (var (key, value) in entries)
            entries[key] = mend(value);
    }
}
