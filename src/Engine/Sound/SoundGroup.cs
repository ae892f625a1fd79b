namespace Vivevu.Engine;

/// <summary>Cues that share a volume: music, effects, voices. Changes are heard at once, without a click.</summary>
public sealed class SoundGroup
{
    public float Volume { get; set; } = 1;
    public bool IsPaused { get; set; }

    /// <summary>How much of the group is left while a leading cue sounds; 1 when it doesn't yield.</summary>
    public float Yielding { get; set; } = 1;
}
