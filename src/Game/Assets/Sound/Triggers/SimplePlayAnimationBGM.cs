namespace Vivevu.Assets.Sound;

/// <summary>Plays the music that a motion names by its number.</summary>
public static class SimplePlayAnimationBGM
{
    public static void SimplePlayAnimationBGMStart(int cue) => SoundManager.PlayBgm((BGM_PACK00.Cue)cue);
}
