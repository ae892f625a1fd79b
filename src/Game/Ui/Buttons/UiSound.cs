using Vivevu.Assets.Sound;

namespace Vivevu.Ui;

/// <summary>The sounds of the controls.</summary>
public static class UiSound
{
    public const SE_PACK00.Cue Button = SE_PACK00.Cue.ALL_BUTTON;
    public const SE_PACK00.Cue Scroll = SE_PACK00.Cue.ALL_SCROLL;

    /// <summary>A figure jumps at a tap.</summary>
    public const SE_PACK00.Cue Hop = SE_PACK00.Cue.ST_BOUND;

    public static void Play(SE_PACK00.Cue cue) => SoundManager.PlaySe(cue);

    /// <summary>A low bump: the tap can do nothing just now.</summary>
    public static void Refuse() => SoundManager.PlaySe(Hop, pitch: -5);
}
