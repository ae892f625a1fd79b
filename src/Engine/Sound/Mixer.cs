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

    private const int MostSounds = 40;
    private const int GroupCount = 8;
    private const int Remembered = 64;
    private const int LongTape = 15 * Rate;
    private const float YieldSeconds = 0.08f;
    private const float ReturnSeconds = 0.6f;

    private readonly Lock gate = new();
    private readonly List<CueSheet> sheets = [];
    private readonly SoundGroup[] groups = [.. Enumerable.Range(0, GroupCount).Select(_ => new SoundGroup())];
    private readonly SoundSource[] sources;
    private readonly List<PlayingCue> playing = new(2 * MostSounds);
    private readonly Stack<PlayingCue> spare = new(Enumerable.Range(0, 2 * MostSounds).Select(_ => new PlayingCue()));
    private readonly string[] played = new string[Remembered];
    private readonly float[] scratch = new float[2 * (Block * HighestSpeed + 16)];
    private readonly Limiter limiter = new();
    private int playedCount;
    private float lead;
    private double rest;
    private SoundCard? card;
    private volatile bool isServed;

    public Mixer() => sources = [.. groups.Select(_ => new SoundSource(this))];

    /// <summary>Whether anything can be heard. A card that is missing or lost leaves the game playing in silence.</summary>
    public bool IsAudible => card is { IsRunning: true };

    /// <summary>Names of the sounds that play now, the oldest first.</summary>
    public IReadOnlyList<string> Playing
    {
        get
        {
            lock (gate)
                return [.. playing.Where(sound => !sound.IsEnding).Select(sound => sound.Cue.Name)];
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
        // The card asks for samples as soon as it is open, and from then on its helper alone unpacks them.
        isServed = true;
        card ??= SoundCard.Open(this);
        isServed = card is not null;
        return IsAudible;
    }

    public SoundGroup Group(int number) => groups[number];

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

    /// <summary>Takes a sheet away; what still plays of it ends.</summary>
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
        {
            foreach (var sound in playing)
            {
                if (!sound.IsEnding && sound.Cue.Name == cue)
                    return true;
            }

            return false;
        }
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

            for (var i = playing.Count - 1; i >= 0; i--)
            {
                if (!groups[playing[i].Cue.Group].IsPaused)
                    Move(i, frames);
            }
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
                MixBlock(block);

            limiter.Run(block);
            samples = samples[block.Length..];
        }
    }

    public void Dispose()
    {
        card?.Dispose();
        card = null;
        isServed = false;
    }

    internal bool Play(SoundSource source, string cue, float pitch)
    {
        lock (gate)
        {
            if (Find(source.Sheet, cue) is { } found)
                return Start(source, found, pitch);

            if (!IsBusy(source))
                source.LastStatus = SoundStatus.Stop;
            return false;
        }
    }

    internal void Stop(SoundSource source, float release)
    {
        lock (gate)
        {
            End(source, release);
            source.LastStatus = SoundStatus.Stop;
        }
    }

    internal SoundStatus StatusOf(SoundSource source)
    {
        lock (gate)
            return source.LastStatus;
    }

    /// <summary>Gives the sound whose samples are most urgently wanted, or none when all are far enough ahead.</summary>
    internal Tape? Hungriest(int ahead, out int need)
    {
        lock (gate)
        {
            var least = int.MaxValue;
            Tape? hungriest = null;
            need = 0;

            foreach (var sound in playing)
            {
                if (sound.Tape is not { IsWhole: false, HasFailed: false } tape)
                    continue;

                var wanted = sound.Need(ahead);
                var stock = tape.Ready - sound.Need(0);

                if (tape.Ready < wanted && stock < least)
                    (hungriest, need, least) = (tape, wanted, stock);
            }

            return hungriest;
        }
    }

    private void MixBlock(Span<float> block)
    {
        var frames = block.Length / 2;
        var isLed = false;

        foreach (var sound in playing)
            isLed |= sound.Cue.Leads && !sound.IsEnding && sound.IsHeard;

        var seconds = (float)frames / Rate;
        lead = Math.Clamp(lead + (isLed ? seconds / YieldSeconds : -seconds / ReturnSeconds), 0, 1);

        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var sound = playing[i];
            var need = sound.Need(frames);

            if (!isServed)
                sound.Tape!.Unpack(need);

            if (sound.Tape!.HasFailed)
            {
                Finish(i, SoundStatus.Error);
                continue;
            }

            if (sound.Tape.Ready < need || sound.IsPaused)
                continue;

            sound.Render(block, 1 + (groups[sound.Cue.Group].Yielding - 1) * lead, scratch);
            Move(i, frames);
        }
    }

    private void Move(int index, int frames)
    {
        var sound = playing[index];
        sound.Move(frames);

        if (sound.IsOver)
            Finish(index, SoundStatus.PlayEnd);
        else if (sound.Source.LastStatus == SoundStatus.Prep)
            sound.Source.LastStatus = SoundStatus.Playing;
    }

    private void Finish(int index, SoundStatus status)
    {
        var sound = playing[index];
        playing.RemoveAt(index);
        spare.Push(sound);

        if (!sound.IsEnding && !IsBusy(sound.Source))
            sound.Source.LastStatus = status;

        // Effects are kept for the next time. A piece of music is too large for that.
        if (sound.Cue.Length > LongTape && !IsSounding(sound.Cue))
            sound.Cue.Tape = null;
    }

    private bool Start(SoundSource source, Cue cue, float pitch)
    {
        played[playedCount++ % Remembered] = cue.Name;

        foreach (var sound in playing)
        {
            if (sound.IsTwin(cue, source, pitch))
                return true;
        }

        if (source.PlaysOne)
            End(source, source.Release);

        MakeRoom();

        var started = spare.Pop();
        started.Start(cue, source, groups[cue.Group], pitch);
        started.Tape = cue.Tape ??= new Tape(cue);
        playing.Add(started);
        source.LastStatus = isServed ? SoundStatus.Prep : SoundStatus.Playing;
        card?.Wake();
        return true;
    }

    // The oldest effect goes when too many sound at once; music and other loops stay.
    private void MakeRoom()
    {
        var sounding = 0;
        PlayingCue? oldest = null;

        foreach (var sound in playing)
        {
            if (sound.IsEnding)
                continue;

            sounding++;
            if (oldest is null && !sound.Cue.Loops)
                oldest = sound;
        }

        if (sounding >= MostSounds)
            oldest?.End(0);

        // All places can only be taken while dozens of sounds fade; the first of them has faded longest.
        if (spare.Count == 0)
            Finish(0, SoundStatus.PlayEnd);
    }

    private void End(SoundSource source, float release)
    {
        foreach (var sound in playing)
        {
            if (sound.Source == source)
                sound.End(release);
        }
    }

    private bool IsBusy(SoundSource source)
    {
        foreach (var sound in playing)
        {
            if (sound.Source == source && !sound.IsEnding)
                return true;
        }

        return false;
    }

    private bool IsSounding(Cue cue)
    {
        foreach (var sound in playing)
        {
            if (sound.Cue == cue)
                return true;
        }

        return false;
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

        foreach (var sound in playing)
        {
            if (sheets[index].Find(sound.Cue.Name) == sound.Cue)
            {
                sound.End(0);
                sound.Source.LastStatus = SoundStatus.Stop;
            }
        }

        sheets.RemoveAt(index);
    }
}
