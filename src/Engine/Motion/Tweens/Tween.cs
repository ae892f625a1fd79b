namespace Vivevu.Engine;

/// <summary>A change that runs by itself, told as a sentence: <c>node.MoveTo(goal, 0.3f, Ease.OutBack).Then(Close)</c>.</summary>
public sealed class Tween : Wait
{
    private readonly Action<float> apply;
    private readonly float duration;
    private readonly Easing ease;
    private float delay;
    private float age;
    private int rounds = 1;
    private bool swingsBack;
    private bool isBackwards;
    private Action? ended;

    internal Tween(Node owner, float duration, Easing ease, Action<float> apply)
    {
        Owner = owner;
        this.duration = duration;
        this.ease = ease;
        this.apply = apply;
    }

    public Node Owner { get; }

    public bool IsRunning { get; private set; } = true;

    internal bool HasBegun => age > 0;

    internal override bool IsOver => !IsRunning;

    /// <summary>Begins later; until then nothing changes.</summary>
    public Tween Delayed(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Starts over again, without an end if no number is given.</summary>
    public Tween Looped(int times = int.MaxValue)
    {
        rounds = times;
        return this;
    }

    /// <summary>Goes forth and back by turns, without an end if no number is given.</summary>
    public Tween Swinging(int times = int.MaxValue)
    {
        swingsBack = true;
        return Looped(times);
    }

    /// <summary>Calls back at the end; not if the tween is stopped before.</summary>
    public Tween Then(Action action)
    {
        ended += action;
        return this;
    }

    /// <summary>Leaves everything as it is now.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Jumps to the end of the current round and stays there.</summary>
    public void Finish()
    {
        if (!IsRunning)
            return;

        IsRunning = false;
        apply(ease(isBackwards ? 0 : 1));
        ended?.Invoke();
    }

    internal override bool Advance(float seconds) => !IsRunning;

    internal void AdvanceFrame(float seconds)
    {
        if (!IsRunning)
            return;

        if (delay > 0)
        {
            delay -= seconds;

            if (delay > -0.0001f)
                return;

            seconds = -delay;
            delay = 0;
        }

        age += seconds;

        // A hair of tolerance, so that rounding doesn't cost a frame at the end.
        if (age >= duration - 0.0001f && !BeginNextRound())
        {
            Finish();
            return;
        }

        var share = duration > 0 ? age / duration : 1;
        apply(ease(isBackwards ? 1 - share : share));
    }

    private bool BeginNextRound()
    {
        if (rounds <= 1)
            return false;

        if (rounds != int.MaxValue)
            rounds--;

        age = Math.Max(age - duration, 0);
        isBackwards = swingsBack && !isBackwards;
        return true;
    }
}
