/*
 * Keeps the master volumes and writes them to the mixer's groups. OnCreated only stores the saved
 * settings in these properties; LoadCue enters them into the groups after it has added its sheets.
 */
namespace Vivevu.Assets.Sound;

public sealed partial class SoundManager
{
    public float volMasterBGM { get; private set; } = 1;
    public float volMasterSE { get; private set; } = 1;
    public float volMasterVoice { get; private set; } = 1;

    public void EnterBGMVolume(float volume) => Group(USE_GROUP_BGM).Volume = volMasterBGM = volume;

    /// <summary>Effects and backgrounds share a slider.</summary>
    public void EnterSEVolume(float volume) => Group(USE_GROUP_SE).Volume = Group(USE_GROUP_SE_AMBIENT).Volume = volMasterSE = volume;

    public void EnterVoiceVolume(float volume) => Group(USE_GROUP_VOICE).Volume = volMasterVoice = volume;

    /// <summary>
    /// Passing SeAmbient or Max changes nothing. The ambient group follows Se, so Se with 0.5 sets
    /// both groups to 0.5.
    /// </summary>
    public void SetVolume(SoundCategory category, float volume)
    {
        switch (category)
        {
            case SoundCategory.Bgm:
                EnterBGMVolume(volume);
                break;
            case SoundCategory.Se:
                EnterSEVolume(volume);
                break;
            case SoundCategory.Voice:
                EnterVoiceVolume(volume);
                break;
        }
    }
}
