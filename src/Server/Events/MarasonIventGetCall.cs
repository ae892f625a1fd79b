using Vivevu.Rules.Features;
using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Events;

/// <summary>Gives the next point reward of the clear loop event.</summary>
public sealed class MarasonIventGetCall(EventCalendar calendar, LoopRewards rewards) : ICall
{
    public string Name => CallNames.MarasonIventGet;

    public Reply Answer(Request request)
    {
        if (calendar.Find(request.Int(StageKey.EventId)) is not { Type: EventType.ClearLoop } row)
            return Reply.Refuse(ClearLoopRewardCode.NotReached);

        rewards.SendLeftovers(request.Account, request.Time);
        var record = EventCalendar.RecordOf(row, request.Account, request.Time);
        var (id, next) = (request.Int(EventKey.Reward), record.NextReward);

        // The reward that was just claimed is asked for again when its reply was lost.
        return id == next - 1 || (id == next && rewards.SendNext(request.Account, row, record, request.Now))
            ? Reply.Done()
            : Reply.Refuse(ClearLoopRewardCode.NotReached);
    }
}
