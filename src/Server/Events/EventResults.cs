using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Server.Api;
using Vivevu.Server.Puzzle;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Enters the results of event stages into the player's records.</summary>
public sealed class EventResults(GameTables tables, EventCalendar calendar, LoopRewards loopRewards)
{
    /// <param name="clear">Null for a lost play.</param>
    public void Take(Request request, EventType mode, PlayResult? clear)
    {
        if (calendar.OfType(mode) is not { } row)
            return;

        // A play counts for the run in which it began, also when that has ended meanwhile.
        var account = request.Account;
        var start = request.Time.At(account.Play.StartedAt);
        loopRewards.SendLeftovers(account, start);
        var record = EventCalendar.RecordOf(row, account, start);

        switch (mode)
        {
            case EventType.MiniMap when clear is not null:
                ClearMapStage(request, row, record, clear);
                break;
            case EventType.ClearLoop when clear is not null:
                var rate = EventRules.TotalRate(record.Count, EventCalendar.PartnerRate(row, account, account.Play.Party));
                record.NewPoints = Sum(record.NewPoints, EventRules.Points(clear.Score, rate));
                record.Count++;
                record.Clears++;
                break;
            case EventType.ClearLoop:
                record.Count = 0;
                break;
            case EventType.Ranking when clear is not null:
                record.Count = Sum(record.Count, clear.Score);
                break;
        }
    }

    private static int Sum(int points, int more) => (int)Math.Min((long)points + more, int.MaxValue);

    private void ClearMapStage(Request request, EventRow row, EventRecord record, PlayResult clear)
    {
        record.Stages[clear.Stage] = record.Stages.GetValueOrDefault(clear.Stage).Best(clear.Stars, clear.Score);

        if (clear.Stage != EventRules.MapStages)
            return;

        // The lap is complete: its reward goes to the present box, and the map is reset.
        record.Count++;
        record.Stages.Clear();

        foreach (var lap in tables.EventStages.dataReward[row.Id].Where(lap => lap.clear_count == record.Count))
            request.Account.Presents.Send(
                Place.Other, new Reward((PresentType)lap.category, lap.item_id, lap.num), request.Now, info: row.Title);
    }
}
