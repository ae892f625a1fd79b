using Vivevu.Assets.Sound;

namespace Vivevu.Ui;

/// <summary>The sounds of the controls.</summary>
public static class UiSound
{
    public const SE_PACK00.Cue Button = SE_PACK00.Cue.ALL_BUTTON;
    public const SE_PACK00.Cue Scroll = SE_PACK00.Cue.ALL_SCROLL;

    public static void Play(SE_PACK00.Cue cue) => SoundManager.PlaySe(cue);
}
