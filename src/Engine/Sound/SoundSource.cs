namespace Vivevu.Engine;

/// <summary>A place that sounds come from. Several may sound at once, unless it is told to play one at a time.</summary>
public sealed class SoundSource(Mixer mixer)
{
    /// <summary>The sheet in which cues are looked for; without one, every sheet is.</summary>
    public string? Sheet { get; set; }

    public float Volume { get; set; } = 1;

    /// <summary>Milliseconds that a sound takes to swell, and to die away when it is stopped or replaced.</summary>
    public float Attack { get; set; }
    public float Release { get; set; }

    /// <summary>A new sound ends the one before, as music does.</summary>
    public bool PlaysOne { get; set; }

    /// <summary>Repeats also what has no loop of its own.</summary>
    public bool Repeats { get; set; }

    public SoundStatus Status => mixer.StatusOf(this);

    internal SoundStatus LastStatus { get; set; }

    /// <summary>Starts a cue, the pitch in half tones up or down. False when no sheet holds it.</summary>
    public bool Play(string cue, float pitch = 0) => mixer.Play(this, cue, pitch);

    /// <summary>Lets all its sounds die away.</summary>
    public void Stop() => mixer.Stop(this, Release);
}
