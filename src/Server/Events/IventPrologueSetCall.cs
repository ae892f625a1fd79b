using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Events;

/// <summary>Notes that the player has seen how an event begins.</summary>
public sealed class IventPrologueSetCall(EventCalendar calendar) : ICall
{
    public string Name => CallNames.IventPrologueSet;

    public Reply Answer(Request request)
    {
        if (calendar.Find(request.Int(StageKey.EventId)) is { } row)
            EventCalendar.RecordOf(row, request).IsPrologueSeen = true;

        return Reply.Done();
    }
}
