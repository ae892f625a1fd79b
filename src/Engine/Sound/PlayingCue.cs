namespace Vivevu.Engine;

/// <summary>One sounding cue: where it stands, how fast it runs and how loud it is.</summary>
internal sealed class PlayingCue
{
    // A pitched sound looks at one frame before and two after each place between its frames.
    private const int Before = 1;
    private const int Around = 6;
    private const float ShortestFade = 5;

    private SoundGroup group = new();
    private double step;
    private double position;
    private float envelope;
    private float slope;
    private float gain;
    private bool repeats;

    public Cue Cue { get; private set; } = null!;
    public SoundSource Source { get; private set; } = null!;
    public Tape? Tape { get; set; }
    public bool IsEnding { get; private set; }
    public bool IsOver { get; private set; }
    public bool IsPaused => group.IsPaused && gain == 0;
    public bool IsHeard => !group.IsPaused && group.Volume * Source.Volume > 0;
    public double Played { get; private set; }

    /// <summary>Frames that must be unpacked for the next stretch of this length.</summary>
    public int Need(int frames) => (int)Math.Min(Cue.Length, position + frames * step + Around);

    public void Start(Cue cue, SoundSource source, SoundGroup group, float pitch)
    {
        (Cue, Source, this.group, Tape) = (cue, source, group, null);
        step = StepOf(cue, pitch);
        repeats = cue.Loops || source.Repeats;
        (position, Played) = (0, 0);
        (IsEnding, IsOver) = (false, false);

        var isSudden = source.Attack <= 0;
        envelope = isSudden ? 1 : 0;
        slope = isSudden ? 0 : 1000 / (source.Attack * Mixer.Rate);

        // A sudden sound keeps the bite of its first wave, so it doesn't rise from silence.
        gain = isSudden ? -1 : 0;
    }

    /// <summary>Whether this is the same sound, started a moment ago: two at once would only sound louder.</summary>
    public bool IsTwin(Cue cue, SoundSource source, float pitch)
        => Cue == cue && Source == source && !IsEnding && Played < Mixer.Rate / 50
            && step == StepOf(cue, pitch);

    public void End(float milliseconds)
    {
        // A quick end stays quick, even when a slower one has begun.
        var fall = -1000 / (Math.Max(milliseconds, ShortestFade) * Mixer.Rate);
        slope = IsEnding ? Math.Min(slope, fall) : fall;
        IsEnding = true;
    }

    /// <summary>Adds the next samples to a mix. <paramref name="scratch"/> must hold what <see cref="Need"/> of them asks for.</summary>
    public void Render(Span<float> mix, float yielding, float[] scratch)
    {
        var frames = mix.Length / 2;
        var end = Math.Clamp(envelope + slope * frames, 0, 1);
        var target = group.IsPaused ? 0 : group.Volume * Source.Volume * yielding * end * end;
        var from = gain < 0 ? target : gain;
        var rise = (target - from) / frames;
        gain = target;

        if (from == 0 && target == 0)
            return;

        if (step == 1 && position == (int)position)
        {
            Fetch((int)position, scratch.AsSpan(0, 2 * frames));

            for (var i = 0; i < frames; i++, from += rise)
            {
                mix[2 * i] += scratch[2 * i] * from;
                mix[2 * i + 1] += scratch[2 * i + 1] * from;
            }

            return;
        }

        var first = (int)position - Before;
        var window = scratch.AsSpan(0, 2 * ((int)(frames * step) + Around));
        Fetch(first, window);

        for (var i = 0; i < frames; i++, from += rise)
        {
            var place = position + i * step - first;
            var at = 2 * (int)place;
            var part = (float)(place - (int)place);
            mix[2 * i] += Between(window[at - 2], window[at], window[at + 2], window[at + 4], part) * from;
            mix[2 * i + 1] += Between(window[at - 1], window[at + 1], window[at + 3], window[at + 5], part) * from;
        }
    }

    public void Move(int frames)
    {
        position += frames * step;
        Played += frames;
        envelope = Math.Clamp(envelope + slope * frames, 0, 1);

        if (repeats && position >= LoopEnd)
            position = Cue.LoopStart + (position - LoopEnd) % (LoopEnd - Cue.LoopStart);

        IsOver = IsEnding && envelope == 0 || !repeats && position >= Cue.Length;
    }

    private static double StepOf(Cue cue, float pitch)
        => Math.Min(cue.Rate * Math.Pow(2, pitch / 12) / Mixer.Rate, Mixer.HighestSpeed);

    private int LoopEnd => Cue.Loops ? Cue.LoopEnd : Cue.Length;

    // What lies beyond a loop's end is its start again; outside of the cue there is silence.
    private void Fetch(int frame, Span<float> samples)
    {
        while (samples.Length > 0)
        {
            if (frame < 0)
            {
                samples[..2].Clear();
                samples = samples[2..];
                frame++;
                continue;
            }

            if (repeats && frame >= LoopEnd)
                frame = Cue.LoopStart + (frame - LoopEnd) % (LoopEnd - Cue.LoopStart);

            var left = (repeats ? LoopEnd : Cue.Length) - frame;

            if (left <= 0)
            {
                samples.Clear();
                return;
            }

            var count = Math.Min(samples.Length, 2 * left);
            Tape!.Read(frame, samples[..count]);
            samples = samples[count..];
            frame += count / 2;
        }
    }

    // A curve through four neighbours keeps the brightness that a straight line would lose.
    private static float Between(float a, float b, float c, float d, float part)
        => b + 0.5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
}
