namespace Vivevu.Engine;

/// <summary>What a routine can wait for: <c>yield return Wait.Seconds(1);</c></summary>
/// <remarks>
/// A routine can also yield <c>null</c> for the next frame, another routine or tween until it ends,
/// and an <see cref="System.Collections.IEnumerator"/>, which it then plays as a part of itself.
/// </remarks>
public abstract class Wait
{
    /// <summary>Seconds of the owner's clock: game time, or real time below a node that lives in it.</summary>
    public static Wait Seconds(float seconds) => new Pause(seconds, isReal: false);

    public static Wait RealSeconds(float seconds) => new Pause(seconds, isReal: true);

    public static Wait Frames(int frames) => new FramePause(frames);

    public static Wait Until(Func<bool> condition) => new Condition(condition, goal: true);

    public static Wait While(Func<bool> condition) => new Condition(condition, goal: false);

    /// <summary>Whether waiting can be skipped, because it is over before it began.</summary>
    internal virtual bool IsOver => false;

    /// <summary>Called once a frame; true when the routine may go on.</summary>
    internal abstract bool Advance(float seconds);

    private sealed class Pause(float seconds, bool isReal) : Wait
    {
        private float left = seconds;

        // Each wait lasts at least one frame and nothing is caught up, so that loops of tiny waits keep their pace.
        internal override bool Advance(float seconds)
        {
            left -= isReal ? GameTime.Step : seconds;
            return left <= 0.0001f;
        }
    }

    private sealed class FramePause(int frames) : Wait
    {
        private int left = frames;

        internal override bool IsOver => left <= 0;

        internal override bool Advance(float seconds) => --left <= 0;
    }

    private sealed class Condition(Func<bool> condition, bool goal) : Wait
    {
        internal override bool IsOver => condition() == goal;

        internal override bool Advance(float seconds) => condition() == goal;
    }
}
