using Vivevu.App;
using Vivevu.Engine;
using Vivevu_config.Category;

namespace Vivevu.Assets.Sound;

/// <summary>
/// Everything that the game plays goes through here: <c>SoundManager.PlaySe(SE_PACK00.Cue.ALL_BUTTON)</c>.
/// A cue that nobody has stays silent, and is a fault unless it is a voice that isn't on this device.
/// </summary>
public sealed partial class SoundManager : Singleton<SoundManager>
{
    public const Category_Group USE_GROUP_BGM = Category_Group.BGM;
    public const Category_Group USE_GROUP_SE = Category_Group.SE;
    public const Category_Group USE_GROUP_VOICE = Category_Group.VOICE;
    public const Category_Group USE_GROUP_SE_AMBIENT = Category_Group.SE_AMBIENT;
    public const BGM_PACK00.Cue DummyBGMCue = BGM_PACK00.Cue.BGM00_SILENCE;
    public const SE_PACK00.Cue DummySECue = SE_PACK00.Cue.SILENCE;
    public const SE_PACK00.Cue ButtonSECue = SE_PACK00.Cue.ALL_BUTTON;

    /// <summary>Leaves the fade of the play before as it is.</summary>
    public const float DefaultFadeParam = -1;
    public const float MinFadeParam = 0;

    private const float LongestFadeIn = 2000;
    private const float LongestFadeOut = 10000;
    private const float MusicFade = 400;

    private readonly Mixer mixer;
    private readonly SoundFiles files;
    private readonly SoundSource[] sources;
    private bool isLoadedBaseCue;
    private (string Name, float FadeIn, float FadeOut)? request;

    public SoundManager(Mixer mixer, SoundFiles files)
    {
        this.mixer = mixer;
        this.files = files;
        isDontDestroy = true;
        sources = [Source(USE_GROUP_BGM), Source(USE_GROUP_SE), Source(USE_GROUP_VOICE), Source(USE_GROUP_SE_AMBIENT)];

        // One piece of music, one voice and one background at a time; effects may pile up.
        foreach (var category in (SoundCategory[])[SoundCategory.Bgm, SoundCategory.Voice, SoundCategory.SeAmbient])
            sources[(int)category].PlaysOne = true;

        sources[(int)SoundCategory.Bgm].Release = MusicFade;
        sources[(int)SoundCategory.SeAmbient].Release = MusicFade;
    }

    /// <summary>The music that was started last; none once it was stopped.</summary>
    public string? currentBgmCurName { get; private set; }

    /// <summary>All sheets are about to be loaded anew, and music that is asked for meanwhile waits for them.</summary>
    public bool AwaitsSheets { get; set; }

    /// <summary>Music that starts with the manager.</summary>
    public BGM_PACK00.Cue startBGMCue { get; init; }

    public static void PlayBgm(BGM_PACK00.Cue cue, float fadeIn = DefaultFadeParam, float fadeOut = DefaultFadeParam)
        => PlayBgm(cue.ToString(), fadeIn, fadeOut);

    /// <summary>
    /// Plays music, also when it plays already. The fades count milliseconds. While sheets are loaded the last wish waits.
    /// </summary>
    public static void PlayBgm(string cue, float fadeIn = DefaultFadeParam, float fadeOut = DefaultFadeParam)
    {
        if (instance is not { } manager || string.IsNullOrEmpty(cue))
            return;

        if (!manager.isLoadedBaseCue || manager.AwaitsSheets)
            manager.request = (cue, fadeIn, fadeOut);
        else if (manager.SheetOf(cue, SoundCategory.Bgm) is { } sheet)
            CuePlay(cue, SoundCategory.Bgm, sheet, fadeIn, fadeOut);
    }

    /// <summary>Plays an effect, the pitch in half tones up or down.</summary>
    public static void PlaySe(SE_PACK00.Cue cue, float pitch = 0) => PlaySe(cue.ToString(), pitch);

    /// <inheritdoc cref="PlaySe(SE_PACK00.Cue, float)"/>
    public static void PlaySe(SE_PACK01.Cue cue, float pitch = 0) => PlaySe(cue.ToString(), pitch);

    public static void PlaySe(string cue) => PlaySe(cue, 0);

    /// <inheritdoc cref="PlaySe(SE_PACK00.Cue, float)"/>
    public static void PlaySe(string cue, float pitch) => Play(cue, SoundCategory.Se, pitch);

    public static void PlaySeAmbient(SE_AMBIENT_PACK00.Cue cue) => PlaySeAmbient(cue.ToString());

    public static void PlaySeAmbient(string cue) => Play(cue, SoundCategory.SeAmbient);

    /// <summary>Lets a character speak. Its sheet is loaded when it first does.</summary>
    public static void PlayVoice(int character, int voice, string suffix = "")
    {
        if (instance is not { isLoadedBaseCue: true } manager)
            return;

        var cue = VoiceCueOf(character, voice) + suffix;

        if (!IsVoice(cue))
            manager.AddCueVoice(character);

        PlayVoice(cue);
    }

    public static void PlayVoice(string cue) => Play(cue, SoundCategory.Voice);

    /// <summary>Starts a cue of a sheet. Negative fades leave those of the play before.</summary>
    public static void CuePlay(string cue, SoundCategory category, string sheet, float fadeIn, float fadeOut, float pitch = 0)
    {
        if (instance is not { isLoadedBaseCue: true } manager)
            return;

        var source = manager.sources[(int)category];
        source.Sheet = sheet;

        if (fadeIn >= MinFadeParam)
            source.Attack = Math.Min(fadeIn, LongestFadeIn);

        if (fadeOut >= MinFadeParam)
            source.Release = Math.Min(fadeOut, LongestFadeOut);

        if (category == SoundCategory.Bgm)
            manager.currentBgmCurName = cue;

        source.Play(cue, pitch);
    }

    /// <summary>Stops the music. For the game it has stopped at once; the ear gets the source's short fade.</summary>
    public static void BgmStop(float fade = DefaultFadeParam)
    {
        if (instance is not { } manager)
            return;

        manager.currentBgmCurName = null;
        manager.request = null;
        manager.sources[(int)SoundCategory.Bgm].Stop();
    }

    /// <summary>A source for somebody who fades and stops sounds alone; the player's volumes hold for it too.</summary>
    public static SoundSource? MakeSource() => instance is { isLoadedBaseCue: true } manager ? new SoundSource(manager.mixer) : null;

    public static void BgmPause(bool isPaused)
    {
        if (instance is { } manager)
            manager.Group(USE_GROUP_BGM).IsPaused = isPaused;
    }

    public static void SeStop() => Stop(SoundCategory.Se);

    public static void SeAmbientStop() => Stop(SoundCategory.SeAmbient);

    public static void VoiceStop() => Stop(SoundCategory.Voice);

    /// <summary>Whether the last voice has said all that it had to say.</summary>
    public static bool IsVoicePlayEnd() => instance is { } manager && manager.VoiceStatus == SoundStatus.PlayEnd;

    /// <summary>
    /// Whether no voice was started, or it was stopped. One that can't be read counts as stopped, so that nobody waits for it.
    /// </summary>
    public static bool IsVoicePlayStop() => instance is { } manager && manager.VoiceStatus is SoundStatus.Stop or SoundStatus.Error;

    public static bool IsVoicePlaying() => instance is not null && !IsVoicePlayEnd() && !IsVoicePlayStop();

    private SoundStatus VoiceStatus => sources[(int)SoundCategory.Voice].Status;

    private static void Play(string cue, SoundCategory category, float pitch = 0)
    {
        if (!string.IsNullOrEmpty(cue) && instance is { isLoadedBaseCue: true } manager && manager.SheetOf(cue, category) is { } sheet)
            CuePlay(cue, category, sheet, DefaultFadeParam, DefaultFadeParam, pitch);
    }

    private static void Stop(SoundCategory category) => instance?.sources[(int)category].Stop();

    private string? SheetOf(string cue, SoundCategory category)
    {
        if (Library(category)!.TryGetValue(cue, out var sheet))
            return sheet;

        // A voice's name begins with that of its sheet, and players may go without voices.
        if (category != SoundCategory.Voice || sheets.Exists(loaded => cue.StartsWith(loaded, StringComparison.Ordinal)))
            Faults.Unknown("cue", cue);

        return null;
    }

    private SoundSource Source(Category_Group group) => mixer.Source((int)group);

    private SoundGroup Group(Category_Group group) => mixer.Group((int)group);
}
