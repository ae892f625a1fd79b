namespace Vivevu.Engine;

/// <summary>
/// Plays the cues of its sheets: <c>mixer.Play("BELL")</c>. With a sound card it follows the card's clock; without one it is
/// silent, <see cref="Advance"/> moves it on, and every sound still begins, loops and ends.
/// </summary>
public sealed class Mixer : IDisposable
{
    public const int Rate = 44100;

    internal const int Block = 256;
    internal const int HighestSpeed = 16;

    private const int GroupCount = 8;
    private const int Remembered = 64;

    private readonly Lock gate = new();
    private readonly List<CueSheet> sheets = [];
    private readonly SoundGroup[] groups = [.. Enumerable.Range(0, GroupCount).Select(_ => new SoundGroup())];
    private readonly SoundSource[] sources;
    private readonly PlayingCues playing;
    private readonly string[] played = new string[Remembered];
    private readonly Limiter limiter = new();
    private int playedCount;
    private double rest;
    private SoundCard? card;
    private volatile bool cardUnpacks;

    public Mixer()
    {
        sources = [.. groups.Select(_ => new SoundSource(this))];
        playing = new PlayingCues(groups);
    }

    /// <summary>Whether anything can be heard. A card that is missing or lost leaves the game playing in silence.</summary>
    public bool IsAudible => card is { IsRunning: true };

    /// <summary>Names of the sounds that play now, the oldest first.</summary>
    public IReadOnlyList<string> Playing
    {
        get
        {
            lock (gate)
                return [.. playing.Names];
        }
    }

    /// <summary>Names of the sounds that were started last, up to 64, the newest at the end.</summary>
    public IReadOnlyList<string> Played
    {
        get
        {
            lock (gate)
                return [.. Enumerable.Range(Math.Max(0, playedCount - Remembered), Math.Min(playedCount, Remembered))
                    .Select(i => played[i % Remembered])];
        }
    }

    /// <summary>Looks for a sound card and plays through it from now on.</summary>
    public bool Connect()
    {
        // The card asks for samples as soon as it is open, and from then on its thread alone unpacks them.
        cardUnpacks = true;
        card ??= SoundCard.Open(this);
        cardUnpacks = card is not null;
        return IsAudible;
    }

    public SoundGroup Group(int number) => groups[number];

    /// <summary>Halts the sounds of all groups where they are, or lets them go on.</summary>
    public void Pause(bool isPaused)
    {
        foreach (var group in groups)
            group.IsPaused = isPaused;
    }

    /// <summary>The source on which <see cref="Play(string, float)"/> starts the cues of a group.</summary>
    public SoundSource Source(int group) => sources[group];

    public void Add(CueSheet sheet)
    {
        lock (gate)
        {
            Forget(sheet.Name);
            sheets.Add(sheet);
        }
    }

    /// <summary>Takes a sheet away; what still plays of it dies away.</summary>
    public void Remove(string sheet)
    {
        lock (gate)
            Forget(sheet);
    }

    /// <summary>Starts a cue on its group's source, the pitch in half tones up or down. False when no sheet holds it.</summary>
    public bool Play(string cue, float pitch = 0)
    {
        lock (gate)
            return Find(null, cue) is { } found && Start(sources[found.Group], found, pitch);
    }

    public bool IsPlaying(string cue)
    {
        lock (gate)
            return playing.Has(cue);
    }

    /// <summary>Call it each frame with the time that has passed in the game.</summary>
    public void Advance(float seconds)
    {
        if (card is not null && card.Watch())
            return;

        lock (gate)
        {
            rest += seconds * Rate;
            var frames = (int)rest;
            rest -= frames;
            playing.Skip(frames);
        }
    }

    /// <summary>Writes the next samples, left and right in turn, and moves on by their length.</summary>
    public void Mix(Span<float> samples)
    {
        samples.Clear();

        while (samples.Length > 0)
        {
            var block = samples[..Math.Min(samples.Length, 2 * Block)];

            lock (gate)
                playing.Mix(block, unpacks: !cardUnpacks);

            limiter.Run(block);
            samples = samples[block.Length..];
        }
    }

    public void Dispose()
    {
        card?.Dispose();
        card = null;
        cardUnpacks = false;
    }

    internal bool Play(SoundSource source, string cue, float pitch)
    {
        lock (gate)
        {
            if (Find(source.Sheet, cue) is { } found)
                return Start(source, found, pitch);

            if (!playing.IsBusy(source))
                source.LastStatus = SoundStatus.Stop;
            return false;
        }
    }

    internal void Stop(SoundSource source, float release)
    {
        lock (gate)
        {
            playing.End(source, release);
            source.LastStatus = SoundStatus.Stop;
        }
    }

    internal SoundStatus StatusOf(SoundSource source)
    {
        lock (gate)
            return source.LastStatus;
    }

    /// <inheritdoc cref="PlayingCues.MostUrgent"/>
    internal Tape? MostUrgent(int ahead, out int need)
    {
        lock (gate)
            return playing.MostUrgent(ahead, out need);
    }

    private bool Start(SoundSource source, Cue cue, float pitch)
    {
        played[playedCount++ % Remembered] = cue.Name;

        if (playing.Start(cue, source, pitch))
        {
            source.LastStatus = cardUnpacks ? SoundStatus.Prep : SoundStatus.Playing;
            card?.Wake();
        }

        return true;
    }

    private Cue? Find(string? sheet, string cue)
    {
        for (var i = sheets.Count - 1; i >= 0; i--)
        {
            if ((sheet is null || sheets[i].Name == sheet) && sheets[i].Find(cue) is { } found)
                return found;
        }

        return null;
    }

    private void Forget(string name)
    {
        var index = sheets.FindIndex(sheet => sheet.Name == name);

        if (index < 0)
            return;

        playing.End(sheets[index]);
        sheets.RemoveAt(index);
    }
}
