using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Server.Api;
using Vivevu.Server.Home;
using Vivevu.Server.Puzzle;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Enters the results of event stages into the player's records.</summary>
public sealed class EventResults(GameTables tables, EventCalendar calendar, LoopRewards loopRewards)
{
    /// <param name="clear">Null for a lost play.</param>
    public void Take(Request request, int mode, PlayResult? clear)
    {
        if (calendar.OfType(mode) is not { } row)
            return;

        // A play counts for the run in which it began, also when that has ended meanwhile.
        var account = request.Account;
        loopRewards.SendLeftovers(account, account.Play.StartedAt);
        var record = account.Events.For(row.Id, EventCalendar.RunOf(row, account, account.Play.StartedAt));

        switch (mode)
        {
            case EventCalendar.Map when clear is not null:
                ClearMapStage(request, row, record, clear);
                break;
            case EventCalendar.ClearLoop when clear is not null:
                var rate = EventRules.TotalRate(record.Status[0], EventCalendar.PartnerRate(row, account));
                record.Status[2] = Sum(record.Status[2], EventRules.Points(clear.Score, rate));
                record.Status[0]++;
                record.Status[4]++;
                break;
            case EventCalendar.ClearLoop:
                record.Status[0] = 0;
                break;
            case EventCalendar.Ranking when clear is not null:
                record.Status[0] = Sum(record.Status[0], clear.Score);
                break;
        }
    }

    private static int Sum(int points, int more) => (int)Math.Min((long)points + more, int.MaxValue);

    private void ClearMapStage(Request request, EventRow row, EventRecord record, PlayResult clear)
    {
        var best = record.Stages.GetValueOrDefault(clear.Stage);
        record.Stages[clear.Stage] = new(Math.Max(best.Stars, clear.Stars), Math.Max(best.Score, clear.Score));

        if (clear.Stage != EventRules.MapStages)
            return;

        // The lap is complete: its reward goes to the present box, and the map is reset.
        record.Status[0]++;
        record.Stages.Clear();

        foreach (var lap in tables.EventStages.dataReward[row.Id].Where(lap => lap.clear_count == record.Status[0]))
            request.Account.Presents.Send(Place.Other, new Reward((PresentType)lap.category, lap.item_id, lap.num), request.Now, info: row.Title);
    }
}
