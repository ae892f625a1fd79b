using Vivevu.Rules.Puzzle;
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Events;

/// <summary>Banks the points of the clear loop. Nothing else of what the game sends is taken.</summary>
/// <remarks>The game takes any refusal of this call for a lost connection and asks again, so what isn't allowed is passed over.</remarks>
public sealed class IventStateSetCall(EventCalendar calendar, LoopRewards rewards) : ICall
{
    public string Name => CallNames.IventStateSet;

    public Reply Answer(Request request)
    {
        if (calendar.Find(request.Int(StageKey.EventId)) is not { Type: EventType.ClearLoop } row)
            return Reply.Done();

        rewards.SendLeftovers(request.Account, request.Time);
        var record = EventCalendar.RecordOf(row, request.Account, request.Time);

        if (request.Int(StageKey.Status3) == 0 && request.Int(StageKey.Status2) == record.Points + record.NewPoints)
            record.BankPoints();

        return Reply.Done();
    }
}
