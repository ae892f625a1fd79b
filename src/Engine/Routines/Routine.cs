using System.Collections;

namespace Vivevu.Engine;

/// <summary>A coroutine. It belongs to a node and ends with it; whoever waits for it then goes on.</summary>
public sealed class Routine : Wait
{
    private readonly Stack<IEnumerator> steps = new();
    private readonly Routines scheduler;
    private List<Routine>? waiting;
    private Wait? pause;
    private bool isStepping;

    internal Routine(Node owner, IEnumerator first, Routines scheduler)
    {
        Owner = owner;
        this.scheduler = scheduler;
        steps.Push(first);
    }

    public Node Owner { get; }

    public bool IsRunning { get; private set; } = true;

    /// <summary>What ended it before its time, for whoever waits for it and can't go on without.</summary>
    public Exception? Failure { get; private set; }

    internal override bool IsOver => !IsRunning;

    /// <summary>Ends the routine where it stands. Its <c>finally</c> blocks run.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;

        IsRunning = false;

        // A routine that stops itself is cleaned up when its current step returns.
        if (!isStepping)
            Close();
    }

    internal override bool Advance(float seconds) => !IsRunning;

    internal void AdvanceFrame(float seconds)
    {
        if (IsRunning && pause is not Routine)
            Step(seconds);
    }

    /// <summary>Plays on until there is something to wait for.</summary>
    internal void Continue()
    {
        pause = null;
        Step(0);
    }

    private void Step(float seconds)
    {
        isStepping = true;

        try
        {
            // A condition is the routine's own code, and fails as that does.
            if (pause is null || pause.Advance(seconds))
                PlayToNextWait();
        }
        catch (Exception error)
        {
            Failure = error;
            IsRunning = isStepping = false;
            Close();

            if (!scheduler.Report(error))
                throw;

            return;
        }

        isStepping = false;

        if (!IsRunning)
            Close();
    }

    private void PlayToNextWait()
    {
        pause = null;

        while (IsRunning && !MustWait())
            continue;
    }

    private bool MustWait()
    {
        var current = steps.Peek();

        if (!current.MoveNext())
        {
            steps.Pop();
            IsRunning &= steps.Count > 0;
            return false;
        }

        switch (current.Current)
        {
            case null:
                return true;

            case IEnumerator nested:
                steps.Push(nested);
                return false;

            case Routine other when other != this:
                if (!other.IsRunning)
                    return false;

                (other.waiting ??= []).Add(this);
                pause = other;
                return true;

            case Wait wait:
                if (wait.IsOver)
                    return false;

                pause = wait;
                return true;

            case var unknown:
                throw new InvalidOperationException($"A routine can't wait for {unknown.GetType().Name}.");
        }
    }

    private void Close()
    {
        while (steps.TryPop(out var step))
            (step as IDisposable)?.Dispose();

        // What ends with the whole world wakes nobody, since whoever waits is ending too.
        if (waiting is not { } others || scheduler.IsEnding)
            return;

        waiting = null;

        foreach (var other in others)
        {
            if (other.IsRunning && other.pause == this)
                other.Continue();
        }
    }
}
