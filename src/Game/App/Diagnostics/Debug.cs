/*
 * Takes log lines and assertions and drops them: the bodies are empty, so nothing is written and
 * nothing stops. The arguments are still worked out at the call, so their cost and side effects
 * remain.
 */
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>A developer's log lines, which are silent in the game. What must be heard goes to <see cref="Faults"/>.</summary>
public static class Debug
{
    public static void Log(object? message, Node? context = null) { }

    public static void LogFormat(string format, params ReadOnlySpan<object?> args) { }

    public static void LogFormat(Node context, string format, params ReadOnlySpan<object?> args) { }

    public static void LogWarning(object? message, Node? context = null) { }

    public static void LogWarningFormat(string format, params ReadOnlySpan<object?> args) { }

    public static void LogWarningFormat(Node context, string format, params ReadOnlySpan<object?> args) { }

    public static void LogError(object? message, Node? context = null) { }

    public static void LogErrorFormat(string format, params ReadOnlySpan<object?> args) { }

    public static void LogErrorFormat(Node context, string format, params ReadOnlySpan<object?> args) { }

    public static void LogException(Exception error, Node? context = null) { }

    /// <summary>
    /// A false condition changes nothing and the caller runs on, so the code after it cannot count
    /// on the condition.
    /// </summary>
    public static void Assert(bool condition, Node? context = null) { }
}
