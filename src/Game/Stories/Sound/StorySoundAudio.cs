/*
 * Plays one cue through its own source, from an optional delay and fade-in to its end. Play gets
 * the source from the host and runs IEPlay; Update then watches the status and destroys the node
 * when the sound is over. Each way out goes through Destroy, whose OnDestroyed stops the source.
 */
using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>One sound of a story on a source of its own. It goes when the sound has ended.</summary>
public sealed class StorySoundAudio(StorySoundGroup group, StorySoundData data) : Node
{
    // Milliseconds; a sound that is cut off without them clicks.
    private const float ShortestRelease = 60;
    private const float MusicRelease = 400;

    private readonly StorySoundAssetFile? storyFile = data.File as StorySoundAssetFile;
    private SoundSource? source;
    private Tween? fade;
    private float fadeValue = 1;
    private bool isFadeOuting;
    private bool waitDelay;

    public StorySoundData Data => data;

    /// <summary>
    /// A sound that is fading out no longer counts as playing, though it can still be heard.
    /// </summary>
    public bool IsPlaying => !IsDying && !isFadeOuting && source?.Status is SoundStatus.Prep or SoundStatus.Playing;

    public bool IsEqualData(StorySoundData other)
        => other.File is StorySoundAssetFile file && (file.CueName, file.CueSheet) == (storyFile?.CueName, storyFile?.CueSheet);

    public void Play(float fadeTime, float delay)
    {
        if (storyFile is null)
            Faults.Report("Not Support Audio Clip");

        // Without a source the node destroys itself here, so a caller may get back a dying one.
        if (storyFile is not null && (source = group.Host.MakeSource()) is not null)
            Run(IEPlay(source, storyFile, fadeTime, delay));
        else
            Destroy();
    }

    public void FadeOut(float fadeTime = 0)
    {
        // A second call during a fade ends the sound at once, because IsPlaying is already false.
        if (!IsPlaying || fadeTime <= 0 || group.Host.EnableFadeOnData)
        {
            Destroy();
            return;
        }

        isFadeOuting = true;
        Fade(0, fadeTime).Then(Destroy);
    }

    public override void Update(float seconds)
    {
        // While the delay runs, the source hasn't been started and mustn't be taken for one that
        // has ended.
        if (!waitDelay && source?.Status is SoundStatus.Stop or SoundStatus.PlayEnd or SoundStatus.Error)
            Destroy();
    }

    public override void LateUpdate(float seconds) => ApplyVolume();

    protected override void OnDestroyed() => source?.Stop();

    private IEnumerator IEPlay(SoundSource source, StorySoundAssetFile file, float fadeTime, float delay)
    {
        (source.Sheet, source.Repeats) = (file.CueSheet.Length > 0 ? file.CueSheet : null, data.IsLoop);
        source.Release = data.IsLoop ? MusicRelease : ShortestRelease;

        if (delay > 0)
        {
            waitDelay = true;
            yield return Wait.Seconds(delay);
            waitDelay = false;
        }

        if (!group.Host.EnableFadeOnData && fadeTime > 0)
        {
            // Silence has to be set before the source starts, or the first moment would sound at
            // full volume.
            fadeValue = 0;
            Fade(1, fadeTime);
        }

        ApplyVolume();

        // Players may go without voices; any other cue must be there.
        if (!source.Play(file.CueName) && SoundManagerUtil.IsVoice(file.CueName))
            Faults.Unknown("cue", file.CueName);
    }

    private Tween Fade(float goal, float seconds)
    {
        // Starts from the present value: a fade-out that interrupts a fade-in at 0.3 runs from 0.3
        // to 0. The old tween is stopped so that two don't write fadeValue.
        var start = fadeValue;
        fade?.Stop();
        return fade = this.Change(seconds, share => fadeValue = MathHelper.Lerp(start, goal, share), Ease.Linear);
    }

    private void ApplyVolume() => source?.Volume = fadeValue * data.Volume * group.GetVolume(data.Tag);
}
