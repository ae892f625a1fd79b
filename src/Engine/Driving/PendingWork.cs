namespace Vivevu.Engine;

/// <summary>
/// Work that the game waits for and that keeps its own time, such as a call to a server. A driver, which plays a minute
/// in a moment, lets it finish first.
/// </summary>
public static class PendingWork
{
    private static readonly object access = new();
    private static int running;

    /// <summary>Counts a task as pending until it is done.</summary>
    public static T Counted<T>(this T task)
        where T : Task
    {
        lock (access)
            running++;

        task.ContinueWith(static _ => CountOut(), TaskContinuationOptions.ExecuteSynchronously);
        return task;
    }

    public static void WaitForAll()
    {
        lock (access)
        {
            while (running > 0)
                Monitor.Wait(access);
        }
    }

    private static void CountOut()
    {
        lock (access)
        {
            running--;
            Monitor.PulseAll(access);
        }
    }
}
