using Vivevu.Content.Sound.Effects;
using Vivevu.Content.Sound.Music;
using Vivevu.Content.Sound.Output;
using Vivevu.Content.Sound.Voices;
using Vivevu.Rules.Bundles;

namespace Vivevu.Content.Sound;

/// <summary>Makes finished sounds out of scores, effect recipes and voice settings. Thread-safe.</summary>
public sealed class CueMaker(ScoreLibrary library)
{
    private const int Music = 0, Effects = 1, Voices = 2, Ambience = 4;

    // The band's samples are large, and an unchanged build doesn't need them.
    private readonly Lazy<Orchestra> orchestra = new(() => new Orchestra(BandSamples.Load(library.Band)));

    /// <summary>Plays a piece of music.</summary>
    public FinishedCue Play(Score score)
    {
        var recording = new Studio(library, orchestra.Value).Record(score);
        return Finish(new CueEntry(score.Name, Music, 0), recording.Clip, recording.Loop, Loudness.Whole);
    }

    /// <summary>Mixes an effect. Fanfares and calls lead, so that the music lets them through.</summary>
    public FinishedCue Mix(Recipe recipe)
    {
        var clip = recipe.Make(library.Band, orchestra);
        var entry = new CueEntry(recipe.Name, recipe.Loops ? Ambience : Effects, 0) { Leads = recipe.Leads };
        return Finish(entry, clip, recipe.Loops ? (0, clip.Length) : null, Loudness.Loudest);
    }

    /// <summary>Speaks a few syllables.</summary>
    public static FinishedCue Say(Speaker speaker, Mood mood, int variant)
        => Finish(new CueEntry($"{mood}{variant}", Voices, 0) { Leads = true }, speaker.Say(mood, variant), null, Loudness.Loudest);

    private static FinishedCue Finish(CueEntry entry, Clip clip, (int Start, int End)? loop, Func<Clip, double> measure)
    {
        if (!clip.Left.All(float.IsFinite))
            throw new FormatException($"{entry.Name} has grown beyond all bounds.");

        var ogg = OggFile.Write(clip, loop);

        // Compression changes a sound a little, so the sheet tells what a player will hear.
        var heard = OggFile.Read(ogg);

        if (Loudness.TruePeak(heard) > 0)
            throw new FormatException($"{entry.Name} is so loud that it distorts.");

        entry = entry with
        {
            Length = clip.Length,
            LoopStart = loop?.Start ?? 0,
            LoopEnd = loop?.End ?? 0,
            Loudness = (float)measure(heard),
        };

        return new FinishedCue(entry, ogg);
    }
}

/// <summary>A cue with its Ogg Vorbis file.</summary>
public sealed record FinishedCue(CueEntry Entry, byte[] Ogg);
