namespace Vivevu.Engine;

/// <summary>
/// Work that the game waits for and that keeps its own time, such as a call to a server. A driver, which plays a minute
/// in a moment, lets it finish first.
/// </summary>
public static class PendingWork
{
    private static int running;

    public static bool AreRunning => Volatile.Read(ref running) > 0;

    /// <summary>Counts a task as pending work until it is done.</summary>
    public static T Counted<T>(this T task)
        where T : Task
    {
        Interlocked.Increment(ref running);
        task.ContinueWith(static _ => Interlocked.Decrement(ref running), TaskContinuationOptions.ExecuteSynchronously);
        return task;
    }
}
