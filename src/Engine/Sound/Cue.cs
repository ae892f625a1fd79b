namespace Vivevu.Engine;

/// <summary>A sound with a name. Lengths and loop points count frames, one sample for each ear.</summary>
public sealed class Cue
{
    public required string Name { get; init; }

    /// <summary>Opens the Ogg Vorbis data; a helper thread calls it when the cue first sounds.</summary>
    public required Func<Stream> Open { get; init; }

    public required int Length { get; init; }
    public int Rate { get; init; } = Mixer.Rate;

    /// <summary>From <see cref="LoopEnd"/> the cue goes on at <see cref="LoopStart"/>; without an end it sounds once.</summary>
    public int LoopStart { get; init; }
    public int LoopEnd { get; init; }

    /// <summary>Which of the mixer's groups it belongs to.</summary>
    public int Group { get; init; }

    /// <summary>Voices and fanfares lead: while they sound, the groups that yield are ducked.</summary>
    public bool Leads { get; init; }

    public bool Loops => LoopEnd > LoopStart;
    internal Tape? Tape { get; set; }
}
