using System.Diagnostics;

namespace Vivevu.Engine;

/// <summary>
/// The one way to tell that something went wrong. The game goes on; the program writes it to its log, and a drive or a test fails.
/// </summary>
/// <remarks>It travels by <see cref="Trace"/>, so that code which doesn't know the engine, such as a server, is heard as well.</remarks>
public static class Faults
{
    /// <summary>A mistake in the game or its content.</summary>
    public static void Report(string message) => Trace.TraceError(message);

    public static void Report(Exception error) => Report(error.ToString());

    /// <summary>Something was asked for by a name that nothing has: <c>Unknown("picture", name)</c></summary>
    public static void Unknown(string kind, string name) => Report($"There is no {kind} \"{name}\".");

    /// <summary>Bad luck that the game is made to live with, such as a lost connection. It is logged, and fails nothing.</summary>
    public static void Warn(string message) => Trace.TraceWarning(message);

    /// <summary>Hears all that is told, on the thread that tells it, until the result is disposed.</summary>
    public static IDisposable Listen(Action<string> error, Action<string>? warning = null)
    {
        var listener = new FaultListener(error, warning);
        Trace.Listeners.Add(listener);
        return listener;
    }
}
