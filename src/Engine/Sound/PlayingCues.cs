namespace Vivevu.Engine;

/// <summary>The sounds that a mixer plays now, the oldest first. The mixer guards them with its lock.</summary>
internal sealed class PlayingCues(SoundGroup[] groups)
{
    private const int MostSounds = 40;
    private const int LongTape = 15 * Mixer.Rate;
    private const float YieldSeconds = 0.08f;
    private const float ReturnSeconds = 0.6f;

    private readonly List<PlayingCue> playing = new(2 * MostSounds);
    private readonly Stack<PlayingCue> spare = new(Enumerable.Range(0, 2 * MostSounds).Select(_ => new PlayingCue()));
    private readonly float[] scratch = new float[2 * (Mixer.Block * Mixer.HighestSpeed + 16)];

    // How far the groups that yield are ducked, from 0 to 1.
    private float lead;

    public IEnumerable<string> Names => playing.Where(sound => !sound.IsEnding).Select(sound => sound.Cue.Name);

    public bool Has(string cue) => Any(cue, static (sound, cue) => !sound.IsEnding && sound.Cue.Name == cue);

    public bool IsBusy(SoundSource source) => Any(source, static (sound, source) => !sound.IsEnding && sound.Source == source);

    /// <summary>False if the same sound has begun a moment ago, and stands for this one too.</summary>
    public bool Start(Cue cue, SoundSource source, float pitch)
    {
        if (Any((cue, source, pitch), static (sound, next) => sound.IsTwin(next.cue, next.source, next.pitch)))
            return false;

        if (source.PlaysOne)
            End(source, source.Release);

        MakeRoom();

        var started = spare.Pop();
        started.Start(cue, source, groups[cue.Group], pitch);
        started.Tape = cue.Tape ??= new Tape(cue);
        playing.Add(started);
        return true;
    }

    public void End(SoundSource source, float release)
    {
        foreach (var sound in playing)
        {
            if (sound.Source == source)
                sound.End(release);
        }
    }

    public void End(CueSheet sheet)
    {
        foreach (var sound in playing)
        {
            if (sheet.Find(sound.Cue.Name) != sound.Cue)
                continue;

            sound.End(sound.Source.Release);
            sound.Source.LastStatus = SoundStatus.Stop;
        }
    }

    /// <summary>Moves on in silence.</summary>
    public void Skip(int frames)
    {
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            if (!groups[playing[i].Cue.Group].IsPaused)
                Move(i, frames);
        }
    }

    /// <summary>Adds the next samples of all sounds to a block, and moves on by its length.</summary>
    /// <param name="unpacks">Unpacks what is missing here and now; otherwise a sound waits until another thread has.</param>
    public void Mix(Span<float> block, bool unpacks)
    {
        var frames = block.Length / 2;
        var isLed = false;

        foreach (var sound in playing)
            isLed |= sound.Cue.Leads && !sound.IsEnding && sound.IsHeard;

        var seconds = (float)frames / Mixer.Rate;
        lead = Math.Clamp(lead + (isLed ? seconds / YieldSeconds : -seconds / ReturnSeconds), 0, 1);

        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var sound = playing[i];
            var need = sound.Need(frames);

            if (unpacks)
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

    /// <summary>The samples that will run out first, or none when all are unpacked so many frames ahead.</summary>
    public Tape? MostUrgent(int ahead, out int need)
    {
        var least = int.MaxValue;
        Tape? urgent = null;
        need = 0;

        foreach (var sound in playing)
        {
            if (sound.Tape is not { IsWhole: false, HasFailed: false } tape)
                continue;

            var wanted = sound.Need(ahead);
            var stock = tape.Ready - sound.Need(0);

            if (tape.Ready < wanted && stock < least)
                (urgent, need, least) = (tape, wanted, stock);
        }

        return urgent;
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
        sound.Tape = null;

        if (!sound.IsEnding && !IsBusy(sound.Source))
            sound.Source.LastStatus = status;

        // Effects are kept for the next time. A piece of music is too large for that.
        if (sound.Cue.Length > LongTape && !Any(sound.Cue, static (other, cue) => other.Cue == cue))
            sound.Cue.Tape = null;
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

    // With an argument in place of a closure, since the sound card's thread must not allocate.
    private bool Any<T>(T argument, Func<PlayingCue, T, bool> matches)
    {
        foreach (var sound in playing)
        {
            if (matches(sound, argument))
                return true;
        }

        return false;
    }
}
