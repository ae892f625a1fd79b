namespace Vivevu.Assets.Sound;

/// <summary>The kinds of sound, and the sources that they come from.</summary>
public enum SoundCategory
{
    Bgm,
    Se,
    Voice,
    SeAmbient,
    Max,
}
