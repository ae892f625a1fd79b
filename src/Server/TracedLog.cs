using System.Diagnostics;
using Microsoft.Extensions.Logging;

namespace Vivevu.Server;

/// <summary>Passes the server's errors and warnings on to <see cref="Trace"/>, and so to the game's log or to the console.</summary>
internal sealed class TracedLog(TimeProvider clock) : ILoggerProvider, ILogger
{
    // One line for each connection above the limit would only help those who want to fill the disk.
    private const string OftenTold = "ConnectionRejected";
    private static readonly TimeSpan pause = TimeSpan.FromMinutes(1);
    private long lastTold;

    public ILogger CreateLogger(string categoryName) => this;

    public bool IsEnabled(LogLevel logLevel) => logLevel >= LogLevel.Warning;

    public void Log<TState>(
        LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter)
    {
        if (eventId.Name == OftenTold)
        {
            if (clock.GetElapsedTime(lastTold) < pause)
                return;

            lastTold = clock.GetTimestamp();
        }

        var message = $"Server: {formatter(state, exception)}\n{exception}".TrimEnd();

        if (logLevel >= LogLevel.Error)
            Trace.TraceError(message);
        else if (logLevel == LogLevel.Warning)
            Trace.TraceWarning(message);
    }

    public IDisposable? BeginScope<TState>(TState state)
        where TState : notnull => null;

    public void Dispose()
    {
    }
}
