namespace Vivevu.Assets.Sound;

/// <summary>Plays the effect that a motion names by its number.</summary>
public static class SimplePlayAnimationSe
{
    public static void SimplePlayAnimationSeStart(int cue) => SoundManager.PlaySe((SE_PACK00.Cue)cue);

    /// <summary>The same for the effects of stories.</summary>
    public static void SimplePlayAnimationSeStart1(int cue) => SoundManager.PlaySe((SE_PACK01.Cue)cue);
}
