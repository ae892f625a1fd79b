/*
 * Checks the mixer by the samples it writes and by the state its sources report, with no sound
 * card. MakeMixer fills a mixer with cues from Make, whose sound is by default a sine of one
 * second held as an Ogg file in memory. Tests then move time on with Advance, which only keeps the
 * clock, or with Mix, which also yields samples. Peak tells how loud these are, and LargestStep
 * finds clicks, as a break in the wave shows as a jump between neighbouring samples.
 */
using Vivevu.Content.Sound.Output;
using Vivevu.Engine;

namespace Vivevu.Tests.Engine.Sound;

public class MixerTests
{
    private const int Music = 0, Effects = 1, Voices = 2;

    /// <summary>
    /// Encoded once and shared by the cues. Each Open wraps it in a new stream, so that sounds
    /// playing together don't move each other's reading place.
    /// </summary>
    private static readonly byte[] tone = Tone(seconds: 1);

    private static Mixer MakeMixer(params Cue[] cues)
    {
        var mixer = new Mixer();
        mixer.Add(new CueSheet("SHEET", cues));
        return mixer;
    }

    /// <summary>
    /// Length is one second whatever the ogg holds, so another sound passed in should last as long.
    /// With loopEnd left at 0 the cue plays once and ends.
    /// </summary>
    private static Cue Make(string name, int group = Effects, int loopStart = 0, int loopEnd = 0, bool leads = false, byte[]? ogg = null)
        => new()
        {
            Name = name,
            Group = group,
            Length = Mixer.Rate,
            LoopStart = loopStart,
            LoopEnd = loopEnd,
            Leads = leads,
            Open = () => new MemoryStream(ogg ?? tone),
        };

    // A wave of 441 Hz repeats every 100 samples.
    private static byte[] Tone(double seconds, float level = 0.25f)
    {
        var samples = new float[Clip.Samples(seconds)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = level * MathF.Sin(2 * MathF.PI * i / 100);

        return OggFile.Write(new Clip(samples, [.. samples]));
    }

    /// <summary>
    /// The buffer holds left and right in turn, hence two floats for each sample. Each call goes on
    /// where the last one stopped.
    /// </summary>
    private static float[] Mix(Mixer mixer, double seconds)
    {
        var samples = new float[2 * Clip.Samples(seconds)];
        mixer.Mix(samples);
        return samples;
    }

    private static float Peak(ReadOnlySpan<float> samples)
    {
        var peak = 0f;
        foreach (var sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }

    /// <summary>
    /// Compares each value with the one two places before, which is the same channel's previous
    /// sample. A jump between two separate Mix calls goes unseen.
    /// </summary>
    private static float LargestStep(float[] samples)
    {
        var step = 0f;
        for (var i = 2; i < samples.Length; i++)
            step = Math.Max(step, Math.Abs(samples[i] - samples[i - 2]));
        return step;
    }

    [Test]
    public void SoundsEndOnTheGamesClockWithoutACard()
    {
        var mixer = MakeMixer(Make("BELL"));
        var source = mixer.Source(Effects);
        Assert.That(source.Status, Is.EqualTo(SoundStatus.Stop));

        Assert.That(mixer.Play("BELL"));
        mixer.Advance(0.9f);
        Assert.That(source.Status, Is.EqualTo(SoundStatus.Playing));

        // The clock now stands at 1.1 s, past the bell's one second, though nothing was mixed.
        mixer.Advance(0.2f);
        Assert.That(source.Status, Is.EqualTo(SoundStatus.PlayEnd));
        Assert.That(mixer.Playing, Is.Empty);
        Assert.That(mixer.Played, Is.EqualTo(new[] { "BELL" }));
    }

    [Test]
    public void UnknownCuesLeaveASourceStopped()
    {
        var mixer = MakeMixer(Make("BELL"));

        Assert.That(mixer.Play("GONG"), Is.False);
        Assert.That(mixer.Source(Effects).Play("GONG"), Is.False);
        Assert.That(mixer.Source(Effects).Status, Is.EqualTo(SoundStatus.Stop));
    }

    [Test]
    public void UnreadableSoundsEndInAnError()
    {
        LoggedErrors.Expect("BROKEN");
        // Three bytes are no Ogg file. The bell plays in another group, so the status of Effects
        // is that of the broken sound alone.
        var mixer = MakeMixer(Make("BROKEN", ogg: [1, 2, 3]), Make("BELL"));
        mixer.Play("BROKEN");
        mixer.Source(Voices).Play("BELL");

        Assert.That(Peak(Mix(mixer, 0.1)), Is.GreaterThan(0.2f), "the others sound on");
        Assert.That(mixer.Source(Effects).Status, Is.EqualTo(SoundStatus.Error));
    }

    [Test]
    public void LoopsGoOnWithoutAGap()
    {
        // The loop of 30,000 samples holds 300 whole waves, so its ends meet in phase. Three
        // seconds are 132,300 samples and cross the seam four times, at 40,000 and every 30,000
        // after.
        var mixer = MakeMixer(Make("SONG", Music, loopStart: 10_000, loopEnd: 40_000));
        mixer.Play("SONG");
        var samples = Mix(mixer, 3);

        // A sine of this pitch moves by no more than its level × 2π / 100 from sample to sample.
        Assert.That(LargestStep(samples), Is.LessThan(0.25f * 0.063f * 1.2f));
        // The last 400 floats are 200 samples or two waves, enough to meet a crest if the song
        // still sounds.
        Assert.That(Peak(samples.AsSpan(samples.Length - 400)), Is.GreaterThan(0.2f));
        Assert.That(mixer.IsPlaying("SONG"));
    }

    [Test]
    public void ALoopThatDoesntQuiteFitIsClosedToo()
    {
        // Half a wave too long: without help the sine would jump from its foot to its crest.
        var mixer = MakeMixer(Make("SONG", Music, loopStart: 10_000, loopEnd: 40_050));
        mixer.Play("SONG");

        // The sine itself moves by up to 0.0157 a sample, so a limit of 0.02 leaves hardly any
        // room for a jump at the seam.
        Assert.That(LargestStep(Mix(mixer, 2)), Is.LessThan(0.02f));
    }

    [Test]
    public void OneMusicFollowsAnother()
    {
        var mixer = MakeMixer(Make("FIRST", Music, loopEnd: 44_100), Make("SECOND", Music, loopEnd: 44_100));
        var source = mixer.Source(Music);
        (source.PlaysOne, source.Release, source.Attack) = (true, 200, 200);

        source.Play("FIRST");
        Mix(mixer, 0.5);
        source.Play("SECOND");

        // The first song leaves this list as soon as the second starts, though it is still fading
        // out in the samples mixed next.
        Assert.That(mixer.Playing, Is.EqualTo(new[] { "SECOND" }));
        Assert.That(LargestStep(Mix(mixer, 0.5)), Is.LessThan(0.02f), "both fade without a click");
        Assert.That(source.Status, Is.EqualTo(SoundStatus.Playing), "the end of the first doesn't end the second");
    }

    [Test]
    public void StoppingIsSilentAtOnceAndNeverClicks()
    {
        var mixer = MakeMixer(Make("BELL"));
        mixer.Play("BELL");
        Mix(mixer, 0.1);

        mixer.Source(Effects).Stop();
        Assert.That(mixer.Source(Effects).Status, Is.EqualTo(SoundStatus.Stop));

        var rest = Mix(mixer, 0.1);
        Assert.That(LargestStep(rest), Is.LessThan(0.02f));
        // The status changes at once, but the sound may fade over the first 800 samples, about 18
        // ms. The index is doubled for the two channels.
        Assert.That(Peak(rest.AsSpan(2 * 800)), Is.Zero);
    }

    [Test]
    public void VolumeAndPauseActWhileASoundPlays()
    {
        var mixer = MakeMixer(Make("SONG", Music, loopEnd: 44_100));
        mixer.Play("SONG");
        Mix(mixer, 0.1);

        mixer.Group(Music).Volume = 0.5f;
        // These samples are thrown away, since the volume may glide to its new value. After that
        // the peak must be 0.25 × 0.5 = 0.125.
        Mix(mixer, 0.1);
        Assert.That(Peak(Mix(mixer, 0.1)), Is.EqualTo(0.125f).Within(0.01f));

        mixer.Group(Music).IsPaused = true;
        Mix(mixer, 0.1);
        Assert.That(Peak(Mix(mixer, 0.1)), Is.Zero);

        mixer.Group(Music).IsPaused = false;
        Mix(mixer, 0.1);
        Assert.That(Peak(Mix(mixer, 0.1)), Is.EqualTo(0.125f).Within(0.01f));
    }

    [Test]
    public void PausedSoundsDontEnd()
    {
        var mixer = MakeMixer(Make("BELL"));
        mixer.Play("BELL");
        mixer.Group(Effects).IsPaused = true;
        // Five seconds are far more than the bell lasts, so it would have ended if the pause
        // didn't hold its clock too.
        mixer.Advance(5);
        Assert.That(mixer.IsPlaying("BELL"));

        mixer.Group(Effects).IsPaused = false;
        mixer.Advance(5);
        Assert.That(mixer.IsPlaying("BELL"), Is.False);
    }

    [Test]
    public void MusicStepsBackWhileAVoiceLeads()
    {
        // The voice is silent so that the measured peak is the music's alone.
        var silence = OggFile.Write(new Clip(Mixer.Rate));
        var mixer = MakeMixer(Make("SONG", Music, loopEnd: 44_100), Make("HELLO", Voices, leads: true, ogg: silence));
        mixer.Group(Music).Yielding = 0.5f;
        mixer.Play("SONG");
        Assert.That(Peak(Mix(mixer, 0.2)), Is.EqualTo(0.25f).Within(0.02f));

        mixer.Play("HELLO");
        // The music has 0.3 s to sink before it is measured, and the voice, one second long, still
        // leads then. The two seconds mixed later outlast it and let the music rise again.
        Mix(mixer, 0.3);
        Assert.That(Peak(Mix(mixer, 0.2)), Is.EqualTo(0.125f).Within(0.01f));

        Mix(mixer, 2);
        Assert.That(Peak(Mix(mixer, 0.2)), Is.EqualTo(0.25f).Within(0.02f));
    }

    /// <summary>
    /// Twelve half tones are an octave: up halves the wave of 100 samples to 50, down doubles it to
    /// 200.
    /// </summary>
    [TestCase(12, 50)]
    [TestCase(-12, 200)]
    public void PitchMovesInHalfTones(float halfTones, int period)
    {
        var mixer = MakeMixer(Make("BELL"));
        mixer.Play("BELL", halfTones);
        var samples = Mix(mixer, 0.3);
        var rises = 0;

        // Counts the rises through zero in the left channel over 10,000 samples, one for each
        // wave: 200 for a period of 50. The first 1,000 samples are left out, and 0.3 s gives
        // 13,230, enough for the rest.
        for (var i = 2 * 1000; i < 2 * 11_000; i += 2)
            rises += samples[i - 2] < 0 && samples[i] >= 0 ? 1 : 0;

        Assert.That(rises, Is.EqualTo(10_000 / period).Within(1));
        Assert.That(LargestStep(samples), Is.LessThan(0.25f * 2 * MathF.PI / period * 1.2f));
    }

    [Test]
    public void ACrowdOfSoundsStaysBelowFullScale()
    {
        // Sixty such waves starting together would add up to 42, far above full scale, so this
        // needs both a limit on the level and one on the number of sounds.
        var loud = Tone(1, level: 0.7f);
        Cue[] cues = [.. Enumerable.Range(0, 60).Select(i => Make($"BELL{i}", ogg: loud))];
        var mixer = MakeMixer(cues);

        foreach (var cue in cues)
            mixer.Play(cue.Name);

        Assert.That(Peak(Mix(mixer, 0.5)), Is.InRange(0.7f, 1f));
        Assert.That(mixer.Playing, Has.Count.LessThan(60), "the oldest make room");
    }

    [Test]
    public void RemovedSheetsFallSilent()
    {
        var mixer = MakeMixer(Make("SONG", Music, loopEnd: 44_100));
        mixer.Play("SONG");
        Mix(mixer, 0.1);
        mixer.Remove("SHEET");

        Assert.That(mixer.Source(Music).Status, Is.EqualTo(SoundStatus.Stop));
        Assert.That(mixer.Play("SONG"), Is.False);
        // Leaves the song time to fade before the silence is checked.
        Mix(mixer, 0.1);
        Assert.That(Peak(Mix(mixer, 0.1)), Is.Zero);
    }

    [Test]
    public void SteadyFramesAllocateNothing()
    {
        var mixer = MakeMixer(Make("SONG", Music, loopEnd: 44_100), Make("BELL"));
        mixer.Play("SONG");
        mixer.Play("BELL");
        // 735 samples are one frame: 44,100 / 60.
        var samples = new float[2 * 735];
        // A first frame and two seconds of mixing come before the count, so that what is set up
        // only once isn't counted.
        Frame();
        Mix(mixer, 2);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++)
            Frame();

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Frame()
        {
            // Starts the bell anew in every frame, so that playing a cue, and not only mixing, is
            // held to allocate nothing.
            mixer.Play("BELL");
            mixer.Advance(1 / 60f);
            mixer.Mix(samples);
            _ = mixer.IsPlaying("SONG") && mixer.Source(Music).Status == SoundStatus.Playing;
        }
    }
}
