/*
 * Starts the sounds of one label and decides how each treats the one before it. Replay and
 * NotPlaySame track the current sound in Audio and the outgoing one in FadeOutAudio, while Add
 * only notes its sounds for the current frame. LateUpdate clears that note and may remove the
 * empty player.
 */
using Vivevu.Engine;

namespace Vivevu.Stories;

/// <summary>The sounds of one label in a group.</summary>
public sealed class StorySoundPlayer(StorySoundGroup group) : Node
{
    private readonly List<StorySoundAudio> CurrentFrameAudioList = [];
    private StorySoundAudio? Audio;
    private StorySoundAudio? FadeOutAudio;

    public bool IsPlaying => AudioList.Any(audio => audio.IsPlaying);

    public bool IsPlayingLoop => AudioList.Any(audio => audio is { IsPlaying: true, Data.IsLoop: true });

    private IEnumerable<StorySoundAudio> AudioList => Children.OfType<StorySoundAudio>().Where(audio => !audio.IsDying);

    public void Play(StorySoundData data, float fadeInTime, float fadeOutTime)
    {
        switch (data.PlayMode)
        {
            // Twice in one frame would only be twice as loud.
            case SoundPlayMode.Add when !CurrentFrameAudioList.Exists(audio => audio.IsEqualData(data)):
                CurrentFrameAudioList.Add(Start(data, fadeInTime, delay: 0));
                break;

            case SoundPlayMode.Replay:
                PlayFade(data, fadeInTime, fadeOutTime, delay: 0);
                break;

            // The same sound, if still playing, is left alone and the request dropped. Otherwise
            // the new one waits for fadeOutTime.
            case SoundPlayMode.NotPlaySame when Audio is not { IsPlaying: true } || !Audio.IsEqualData(data):
                PlayFade(data, fadeInTime, fadeOutTime, delay: fadeOutTime);
                break;
        }
    }

    public void Stop(float fadeTime)
    {
        // Sounds that are already fading end at once here, as FadeOut destroys whatever isn't
        // playing.
        foreach (var audio in AudioList)
            audio.FadeOut(fadeTime);
    }

    public override void LateUpdate(float seconds)
    {
        CurrentFrameAudioList.Clear();

        if (group.autoDestoryPlayer && Children.Count == 0)
            Destroy();
    }

    private void PlayFade(StorySoundData data, float fadeInTime, float fadeOutTime, float delay)
    {
        // Ends the earlier outgoing sound before its reference is overwritten, so quick changes
        // don't pile up fading sounds.
        FadeOutAudio?.Destroy();
        FadeOutAudio = Audio is { IsDying: false } ? Audio : null;
        FadeOutAudio?.FadeOut(fadeOutTime);
        // With nothing to fade out, the new sound starts without waiting.
        Audio = Start(data, fadeInTime, FadeOutAudio is null ? 0 : delay);
    }

    private StorySoundAudio Start(StorySoundData data, float fadeInTime, float delay)
    {
        var audio = Add(new StorySoundAudio(group, data));
        audio.Play(fadeInTime, delay);
        return audio;
    }
}
