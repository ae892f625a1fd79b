namespace Vivevu.Rules.Bundles;

/// <summary>
/// One sound of a cue sheet. Length and loop points count samples of one ear, 44,100 a second;
/// Start and Size tell where its Ogg Vorbis file lies in the sheet's body.
/// </summary>
public sealed record CueEntry(string Name, int Group, int Length)
{
    /// <summary>At this place the sound goes on at <see cref="LoopStart"/>; 0 when it ends by itself.</summary>
    public int LoopEnd { get; init; }

    /// <inheritdoc cref="LoopEnd"/>
    public int LoopStart { get; init; }

    /// <summary>While it sounds, the music steps back.</summary>
    public bool Leads { get; init; }

    /// <summary>How loud it is to the ear, in LUFS.</summary>
    public float Loudness { get; init; }

    public int Start { get; init; }
    public int Size { get; init; }

    // The mixer trusts these numbers.
    internal bool IsSound
        => Group is >= 0 and < 8 && Length > 0 && LoopStart >= 0 && LoopStart <= LoopEnd && LoopEnd <= Length && Start >= 0 && Size >= 0;

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        foreach (var number in (int[])[Group, Length, LoopStart, LoopEnd, Start, Size])
            writer.Write(number);

        writer.Write(Leads);
        writer.Write(Loudness);
    }

    internal static CueEntry Read(BinaryReader reader)
        => new(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32())
        {
            LoopStart = reader.ReadInt32(),
            LoopEnd = reader.ReadInt32(),
            Start = reader.ReadInt32(),
            Size = reader.ReadInt32(),
            Leads = reader.ReadBoolean(),
            Loudness = reader.ReadSingle(),
        };
}
