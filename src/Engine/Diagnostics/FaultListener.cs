/*
 * Turns trace events into calls of two delegates, one for errors and one for warnings. Once
 * Faults.Listen has added it to the trace's listeners, both event overloads lead to one filter,
 * and disposing takes it off the list again.
 */
using System.Diagnostics;
using System.Globalization;

namespace Vivevu.Engine;

/// <summary>Hands on the errors and warnings of <see cref="Trace"/>, and nothing else.</summary>
internal sealed class FaultListener(Action<string> error, Action<string>? warning) : TraceListener
{
    public override void TraceEvent(TraceEventCache? eventCache, string source, TraceEventType eventType, int id, string? message)
    {
        // Lower values are graver: Critical is 1, Error 2, Warning 4, so this takes the first two.
        if (eventType <= TraceEventType.Error)
            error(message ?? "");
        else if (eventType == TraceEventType.Warning)
            warning?.Invoke(message ?? "");
    }

    public override void TraceEvent(
        TraceEventCache? eventCache, string source, TraceEventType eventType, int id, string? format, params object?[]? args)
        => TraceEvent(
            eventCache, source, eventType, id, args is null ? format : string.Format(CultureInfo.InvariantCulture, format ?? "", args));

    /// <summary>
    /// The base class demands both write methods; left empty, they drop plain trace output.
    /// </summary>
    public override void Write(string? message)
    {
    }

    public override void WriteLine(string? message)
    {
    }

    protected override void Dispose(bool disposing)
    {
        Trace.Listeners.Remove(this);
        base.Dispose(disposing);
    }
}
