namespace Vivevu.Engine;

/// <summary>Something that happens when a motion's playhead passes a time.</summary>
public sealed record MotionCue(float Time, MotionCueKind Kind, string Name)
{
    /// <summary>The argument of a call.</summary>
    public int Number { get; init; }

    /// <summary>A sound on a channel other than 0 belongs to one version of the scene only; whoever plays it decides.</summary>
    public int Channel { get; init; }
}

public enum MotionCueKind
{
    Sound,
    Voice,
    Music,

    /// <summary>A call into the game.</summary>
    Call,

    /// <summary>Lets sparks fly, which the motion sees to by itself.</summary>
    Burst,

    /// <summary>Lets no more sparks come.</summary>
    Stop,
}
