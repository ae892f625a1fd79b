namespace Vivevu.Assets.Sound;

/// <summary>The voice of whoever is being drawn. The motion says "voice Gacha_Rare"; the cut scene knows who that is.</summary>
public static class CuePlayableVoiceAsset
{
    public enum Type
    {
        Gacha_Rare,
    }

    /// <summary>Gives the character and the voice; none, or a voice that isn't above 0, stays silent.</summary>
    public static Func<(int Character, int Voice)?>? Gacha { get; set; }

    public static void Play()
    {
        if (Gacha?.Invoke() is (var character, > 0 and var voice))
            SoundManager.PlayVoice(character, voice);
    }
}
