using NVorbis;

namespace Vivevu.Engine;

/// <summary>
/// A cue's samples. They are unpacked while the cue first sounds and stay for the next time, so a loop is a jump in memory.
/// One thread unpacks, another may read what is ready.
/// </summary>
internal sealed class Tape(Cue cue)
{
    private const int ChunkLength = 1 << 14;
    private const int Step = 2048;
    private const int Seam = 256;

    private readonly short[][] chunks = new short[cue.Length / ChunkLength + 1][];
    private VorbisReader? reader;
    private float[] unpacked = [];
    private volatile int ready;
    private volatile bool hasFailed;

    /// <summary>Frames that can be read. It never gets past the cue's length.</summary>
    public int Ready => ready;
    public bool IsWhole => ready >= cue.Length;
    public bool HasFailed => hasFailed;

    /// <summary>Unpacks until so many frames are ready. What can't be read is marked, never thrown.</summary>
    public void Unpack(int frames)
    {
        try
        {
            while (ready < Math.Min(frames, cue.Length))
                UnpackStep();
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            hasFailed = true;
            Faults.Report($"The cue \"{cue.Name}\" can't be read: {exception.Message}");
        }

        if (IsWhole || hasFailed)
            Close();
    }

    public void Close()
    {
        reader?.Dispose();
        reader = null;
        unpacked = [];
    }

    /// <summary>Copies samples, left and right in turn, scaled to 1. All of them must be ready.</summary>
    public void Read(int frame, Span<float> samples)
    {
        while (samples.Length > 0)
        {
            var start = 2 * (frame % ChunkLength);
            var count = Math.Min(samples.Length, 2 * ChunkLength - start);
            var chunk = chunks[frame / ChunkLength].AsSpan(start, count);

            for (var i = 0; i < count; i++)
                samples[i] = chunk[i] * (1 / 32768f);

            samples = samples[count..];
            frame += count / 2;
        }
    }

    private void UnpackStep()
    {
        if (reader is null)
        {
            reader = new VorbisReader(cue.Open(), closeOnDispose: true);
            unpacked = new float[Step * reader.Channels];
        }

        var read = reader.ReadSamples(unpacked, 0, unpacked.Length) / reader.Channels;

        // A file may be a little shorter than its entry says; silence fills it up.
        if (read == 0)
        {
            unpacked.AsSpan().Clear();
            read = Step;
        }

        read = Math.Min(read, cue.Length - ready);
        var right = reader.Channels - 1;

        for (var i = 0; i < read; i++)
        {
            var frame = ready + i;
            var chunk = chunks[frame / ChunkLength] ??= new short[2 * ChunkLength];
            var at = 2 * (frame % ChunkLength);
            chunk[at] = ToShort(unpacked[i * reader.Channels]);
            chunk[at + 1] = ToShort(unpacked[i * reader.Channels + right]);
            CloseSeam(frame, chunk.AsSpan(at, 2));
        }

        ready += read;
    }

    // Packing leaves two equal places a little different, which would tick at each round. So the last moment before a
    // loop's end slides into what leads up to its start.
    private void CloseSeam(int frame, Span<short> samples)
    {
        var left = cue.LoopEnd - frame;

        if (!cue.Loops || left is <= 0 or > Seam || cue.LoopStart < Seam)
            return;

        var lead = cue.LoopStart - left;
        var other = chunks[lead / ChunkLength].AsSpan(2 * (lead % ChunkLength), 2);

        for (var side = 0; side < 2; side++)
            samples[side] += (short)((other[side] - samples[side]) * (Seam - left + 1) / Seam);
    }

    private static short ToShort(float sample) => (short)Math.Clamp(sample * 32767, -32768, 32767);
}
