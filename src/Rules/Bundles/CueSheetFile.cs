using System.Text;

namespace Vivevu.Rules.Bundles;

/// <summary>
/// Sounds that come and go together. A bank file holds the list and the body with all sounds. Of a streamed sheet the bank
/// holds the list alone, and the body is a file of its own, so that an hour of music needn't lie in memory.
/// </summary>
public sealed record CueSheetFile(IReadOnlyList<CueEntry> Cues, ReadOnlyMemory<byte> Body)
{
    public const string BankExtension = ".bank";
    public const string StreamExtension = ".stream";

    private const uint Mark = 0x31455543; // "CUE1"

    public bool IsStreamed => Body.IsEmpty && Cues.Any(cue => cue.Size > 0);

    /// <summary>A sheet of these sounds. Cues may share a sound; it then lies in the body once.</summary>
    public static CueSheetFile Of(IEnumerable<(CueEntry Cue, ReadOnlyMemory<byte> Sound)> sounds)
    {
        var body = new MemoryStream();
        var places = new Dictionary<ReadOnlyMemory<byte>, int>();
        var cues = new List<CueEntry>();

        foreach (var (cue, sound) in sounds)
        {
            if (places.TryAdd(sound, (int)body.Length))
                body.Write(sound.Span);

            cues.Add(cue with { Start = places[sound], Size = sound.Length });
        }

        return new CueSheetFile(cues, body.ToArray());
    }

    /// <summary>The Ogg Vorbis file of a cue. The sheet must have its body.</summary>
    public ReadOnlyMemory<byte> Sound(CueEntry cue) => Body.Slice(cue.Start, cue.Size);

    public byte[] Write()
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(Cues.Count);

        foreach (var cue in Cues)
            cue.Write(writer);

        writer.Write(Body.Length);
        writer.Write(Body.Span);
        writer.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no cue sheet, or only a part of one.</exception>
    public static CueSheetFile Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);

        try
        {
            if (reader.ReadUInt32() != Mark)
                throw new InvalidDataException("This is not a cue sheet.");

            var cues = new List<CueEntry>();
            for (var left = reader.ReadInt32(); left > 0; left--)
                cues.Add(CueEntry.Read(reader));

            var length = reader.ReadInt32();
            var sheet = new CueSheetFile(cues, bytes.AsMemory((int)reader.BaseStream.Position, length));

            return cues.All(cue => cue.IsSound && (sheet.IsStreamed || cue.Start <= length - cue.Size))
                ? sheet
                : throw new InvalidDataException("A cue doesn't fit into its sheet.");
        }
        catch (Exception exception) when (exception is EndOfStreamException or ArgumentException or FormatException)
        {
            throw new InvalidDataException("The cue sheet ends too early.", exception);
        }
    }
}
