using Vivevu.Assets.Sound;

namespace Vivevu.Stories;

/// <summary>How the music, the effects and the voices of a script are played.</summary>
public sealed class StorySounds(StorySoundManagerSystem system, StoryFiles files)
{
    private const float MusicFadeIn = 0.4f;
    private const float MusicFadeOut = 0.6f;
    private const float ShortFade = 0.1f;

    public bool IsSpeaking => system.IsPlaying(StorySoundManagerSystem.Voice, StorySoundManagerSystem.Voice);

    public static StoryFileInfo FileOf(string cue) => new(cue, StoryFileType.Sound);

    public static StoryFileInfo FileOf(int character, int voice)
        => new(SoundManager.VoiceCueOf(character, voice), StoryFileType.Sound, CueSheet: SoundManager.VoiceSheetOf(character));

    /// <summary>Changes the music; none ends it. The game's own gives way either way.</summary>
    public void PlayMusic(string? cue)
    {
        const string Group = StorySoundManagerSystem.Bgm;
        SoundManager.BgmStop();

        if (cue is null)
            system.StopGroup(Group, MusicFadeOut);
        else
            system.Play(Group, Group, new(files.Find(FileOf(cue)), SoundPlayMode.NotPlaySame, IsLoop: true), MusicFadeIn, MusicFadeOut);
    }

    /// <summary>Plays an effect; none ends all of them.</summary>
    public void PlayEffect(string? cue)
    {
        if (cue is null)
            system.StopGroup(StorySoundManagerSystem.Se, ShortFade);
        else
            system.Play(StorySoundManagerSystem.Se, cue, new(files.Find(FileOf(cue)), SoundPlayMode.Add));
    }

    public void PlayVoice(int character, int voice)
    {
        const string Group = StorySoundManagerSystem.Voice;
        system.Play(Group, Group, new(files.Find(FileOf(character, voice)), SoundPlayMode.Replay), fadeOutTime: ShortFade);
    }

    public void StopAll(float fadeTime) => system.StopAll(fadeTime);
}
