/*
 * Sets the prologue flag on the player's record of the event whose id the request names.
 */
using Vivevu.Rules.Wire;
using Vivevu.Server.Api;

namespace Vivevu.Server.Events;

/// <summary>Records that the player has seen an event's prologue.</summary>
public sealed class IventPrologueSetCall(EventCalendar calendar) : ICall
{
    public string Name => CallNames.IventPrologueSet;

    public Reply Answer(Request request)
    {
        // An id that the calendar doesn't find changes nothing and is still answered as done.
        if (calendar.Find(request.Int(StageKey.EventId)) is { } row)
            EventCalendar.RecordOf(row, request.Account, request.Time).IsPrologueSeen = true;

        return Reply.Done();
    }
}
