/*
 * Renders cues from the built sheets through a real Mixer into a Clip and measures the samples, so
 * the tests judge what a player would hear and not the files alone. Each test opens a sheet with
 * Sheet, renders a stretch of a cue with Hear, and compares loudness or single samples with fixed
 * limits.
 */
using Vivevu.Assets.Sound;
using Vivevu.Content.Sound.Output;
using Vivevu.Engine;
using Vivevu.Tests.Server;

namespace Vivevu.Tests.Content.Sound;

/// <summary>The sounds as they are built, heard through the game's mixer.</summary>
public class BuiltCueTests
{
    private const string Effects = "SE_PACK00", StoryEffects = "SE_PACK01";

    private static readonly SoundFiles files = new("", Path.Combine(BuiltContent.Folder, "app"));

    [TestCase(Effects)]
    [TestCase(StoryEffects)]
    public void EffectsAreCleanAndHeardFromSmallSpeakers(string name)
    {
        var sheet = Sheet(name);

        using (Assert.EnterMultipleScope())
        {
            foreach (var cue in sheet.Cues.Where(cue => cue.Name != "SILENCE"))
            {
                var clip = Hear(sheet, cue.Name, cue.Length);
                // Taken before the high-pass filters below, which change the clip in place; the
                // last check compares the filtered clip with this value.
                var loudness = Loudness.Loudest(clip);

                Assert.That(loudness, Is.InRange(-30, -16), cue.Name);
                Assert.That(Loudness.TruePeak(clip), Is.LessThan(-1), $"{cue.Name} distorts");
                Assert.That(clip.Left.Average(), Is.Zero.Within(0.001), $"{cue.Name} is off centre");
                Assert.That(clip.Left[^1], Is.Zero.Within(0.005), $"{cue.Name} ends with a click");

                Filter.HighPass(250).Run(clip.Left);
                Filter.HighPass(250).Run(clip.Right);
                Assert.That(Loudness.Loudest(clip), Is.GreaterThan(loudness - 8), $"{cue.Name} is all bass");
            }
        }
    }

    [TestCase("BGM01_TITLE")]
    [TestCase("BGM58_ST_INGAME_INTRO")]
    public void MusicGoesRoundWithoutASeamAndLeavesRoomForTheBursts(string piece)
    {
        var sheet = Sheet("BGM_PACK01");
        var cue = sheet.Find(piece)!;
        // One second beyond the loop's end is rendered, so the clip also holds the start of the
        // second round, which the comparison below reads.
        var clip = Hear(sheet, piece, cue.LoopEnd + Clip.Rate);

        // The second round must begin as the first did, and come out of the same wave.
        var difference = Enumerable.Range(-2, Clip.Rate).Max(at => Math.Abs(clip.Left[cue.LoopEnd + at] - clip.Left[cue.LoopStart + at]));
        var burst = Hear(Sheet(Effects), "SK_BUBBLE", Clip.Rate);

        // A held note flutters there unless the waves before the end are those before the start.
        var ending = clip.Cut(cue.LoopEnd - Clip.Rate / 2, cue.LoopEnd);
        var gap = clip.Cut(cue.LoopStart - ending.Length, cue.LoopStart);
        // Adding the ending with factor -1 leaves the difference of the two half seconds: matching
        // waves cancel out, so the rest must be more than 10 quieter than the ending itself.
        gap.Add(ending, 0, -1);

        Assert.That(difference, Is.LessThan(0.002));
        Assert.That(Loudness.Whole(gap), Is.LessThan(Loudness.Whole(ending) - 10), "a held note flutters");
        Assert.That(Loudness.Whole(clip) - Loudness.Loudest(burst), Is.InRange(-4, 1));
    }

    private static CueSheet Sheet(string name) => files.ReadSheet(name, isVoice: false, isBuiltIn: true)!;

    private static Clip Hear(CueSheet sheet, string cue, int frames)
    {
        using var mixer = new Mixer();
        // The mixer writes left and right in turn, so the buffer needs two floats a frame: frame 3
        // lies at 6 and 7.
        var (samples, clip) = (new float[2 * frames], new Clip(frames));
        mixer.Add(sheet);
        mixer.Play(cue);
        mixer.Mix(samples);

        for (var i = 0; i < frames; i++)
            (clip.Left[i], clip.Right[i]) = (samples[2 * i], samples[(2 * i) + 1]);

        return clip;
    }
}
