using Vivevu.Rules;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Home;
using Vivevu.Server.Puzzle;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Enters the results of event stages into the player's records.</summary>
public sealed class EventResults(GameTables tables, EventCalendar calendar)
{
    private const int LastMapStage = 8;

    /// <param name="clear">Null for a lost play.</param>
    public void Take(Request request, int mode, PlayResult? clear)
    {
        if (calendar.OfType(mode) is not { } row)
            return;

        var record = EventCalendar.RecordOf(row, request);

        switch (mode)
        {
            case EventCalendar.Map when clear is not null:
                ClearMapStage(request, row, record, clear);
                break;
            case EventCalendar.ClearLoop:
                PlayLoop(request, record, isCleared: clear is not null);
                break;
        }
    }

    private void ClearMapStage(Request request, EventRow row, EventRecord record, PlayResult clear)
    {
        var best = record.Stages.GetValueOrDefault(clear.Stage);
        record.Stages[clear.Stage] = new(Math.Max(best.Stars, clear.Stars), Math.Max(best.Score, clear.Score));

        if (clear.Stage != LastMapStage)
            return;

        // The lap is complete: its reward goes to the present box, and the map is reset.
        record.Status[0]++;
        record.Stages.Clear();

        foreach (var reward in tables.EventStages.dataReward[row.Id].Where(reward => reward.clear_count == record.Status[0]))
            Send(request, row, new Reward((PresentType)reward.category, reward.item_id, reward.num));
    }

    // The game adds up the points; the streak and the clears are counted here.
    private static void PlayLoop(Request request, EventRecord record, bool isCleared)
    {
        if (!isCleared)
        {
            record.Status[0] = 0;
            return;
        }

        record.Status[0]++;
        record.Status[4]++;

        if (request.Has(StageKey.Status3))
            record.Status[2] = Math.Max(record.Status[2], request.Int(StageKey.Status3));
    }

    public static void Send(Request request, EventRow row, Reward reward)
        => request.Account.Presents.Send(Place.Other, reward, request.Now, info: row.Title);
}
