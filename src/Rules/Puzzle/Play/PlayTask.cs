/*
 * Runs nested enumerators as one task, on a stack whose top is the routine now advancing. Run goes
 * on until a routine yields a wait, and Tick resumes it once the clock reaches nextRun. A task
 * that waits for another is skipped by Tick until that one ends and its Wake runs it.
 */
using System.Collections;

namespace Vivevu.Rules.Puzzle;

/// <summary>A running task of a <see cref="PlayClock"/>; others can yield it to wait for its end.</summary>
public sealed class PlayTask(PlayClock clock, IEnumerator routine)
{
    private readonly Stack<IEnumerator> routines = new([routine]);
    private List<PlayTask>? waiting;
    private long nextRun;
    private bool isWaiting;

    public bool IsDone => routines.Count == 0;

    internal void Tick()
    {
        // A task woken earlier in this step has its nextRun past it, so it doesn't run twice.
        if (!IsDone && !isWaiting && clock.Steps >= nextRun)
            Run();
    }

    internal void Run()
    {
        while (routines.TryPeek(out var routine))
        {
            if (!routine.MoveNext())
            {
                // The outer routine goes on in the same step, so nesting costs no time.
                routines.Pop();
                continue;
            }

            switch (routine.Current)
            {
                case IEnumerator inner:
                    routines.Push(inner);
                    break;

                case PlayTask { IsDone: true }:
                    break;

                case PlayTask other:
                    isWaiting = true;
                    (other.waiting ??= []).Add(this);
                    return;

                // For 0.25 s, 15 - 0.01 rounds up to 15 steps; 0 s gives 1.
                case float seconds:
                    // A wait lasts one step at least; a sixtieth more or less is rounding, not time.
                    nextRun = clock.Steps + Math.Max(1, (int)MathF.Ceiling(seconds / PlayClock.Step - 0.01f));
                    return;

                case null:
                    nextRun = clock.Steps + 1;
                    return;

                case var unknown:
                    routines.Clear();
                    throw new InvalidOperationException($"A play's task can't wait for {unknown.GetType().Name}; seconds are a float.");
            }
        }

        Wake();
    }

    private void Wake()
    {
        if (waiting is not { } sleepers)
            return;

        waiting = null;

        foreach (var sleeper in sleepers)
        {
            // Cleared before Run, which sets it again if the sleeper goes on to another unfinished
            // task.
            sleeper.isWaiting = false;
            sleeper.Run();
        }
    }
}
