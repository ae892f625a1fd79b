namespace Vivevu.Engine;

/// <summary>
/// Work that the game waits for and that keeps its own time, such as a call to a server. A driver, which plays a minute
/// in a moment, lets it finish first.
/// </summary>
public static class PendingWork
{
    private static readonly object access = new();
    private static int running;

    /// <summary>
    /// Each piece of work is done before the game goes on, even within a frame. Nothing then depends on which thread is quicker,
    /// so the same taps lead to the same frames on any machine.
    /// </summary>
    public static bool IsOneAtATime { get; set; }

    /// <summary>Counts a task as pending until it is done.</summary>
    public static T Counted<T>(this T task)
        where T : Task
    {
        lock (access)
            running++;

        task.ContinueWith(static _ => CountOut(), TaskContinuationOptions.ExecuteSynchronously);

        if (IsOneAtATime)
            WaitForAll();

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
