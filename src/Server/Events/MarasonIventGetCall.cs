using Vivevu.Rules;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;
using Vivevu.Server.Tables;

namespace Vivevu.Server.Events;

/// <summary>Gives the point rewards of the clear loop event, in order.</summary>
public sealed class MarasonIventGetCall(GameTables tables, EventCalendar calendar) : ICall
{
    public string Name => CallNames.MarasonIventGet;

    public Reply Answer(Request request)
    {
        if (calendar.Find(request.Int(StageKey.EventId)) is not { Type: EventCalendar.ClearLoop } row)
            return Reply.Refuse(ClearLoopRewardCode.NotReached);

        var record = EventCalendar.RecordOf(row, request);
        var next = Math.Max(EventCalendar.FirstReward, record.Status[3]);
        var id = request.Int(EventKey.Reward);

        // The reward that was just claimed: its reply was lost.
        if (id == next - 1)
            return Reply.Done();

        if (id != next
            || tables.ClearLoops.listReward.FirstOrDefault(reward => reward.event_id == row.Id && reward.id == id) is not { } reward
            || record.Status[1] < reward.point)
            return Reply.Refuse(ClearLoopRewardCode.NotReached);

        EventResults.Send(request, row, new Reward((PresentType)reward.category, reward.item_id, reward.num));
        record.Status[3] = next + 1;
        return Reply.Done();
    }
}
