using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>
/// The time of one play, in steps of 1/60 s, and the tasks that live in it.
/// A task yields null for one step, a number for so many seconds, or another task to wait for it.
/// </summary>
public sealed class PlayClock
{
    public const float Step = 1 / 60f;

    private readonly List<PlayTask> tasks = [];

    /// <summary>A task that has nothing to do: whoever waits for it goes on at once.</summary>
    public static IEnumerator Nothing { get; } = Array.Empty<object>().GetEnumerator();

    public long Steps { get; private set; }

    public float Seconds => Steps * Step;

    /// <summary>Starts a task, which runs at once up to its first wait.</summary>
    public PlayTask Start(IEnumerator routine)
    {
        var task = new PlayTask(this, routine);
        task.Run();

        if (!task.IsDone)
            tasks.Add(task);

        return task;
    }

    public void Tick()
    {
        Steps++;

        // Tasks that are started meanwhile have already had their turn in this step.
        for (int i = 0, count = tasks.Count; i < count; i++)
            tasks[i].Tick();

        tasks.RemoveAll(task => task.IsDone);
    }
}
