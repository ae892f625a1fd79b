using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Assets.Sound;

/// <summary>What the story player asks of the sounds.</summary>
public static class SoundManagerUtil
{
    /// <summary>Whether a cue can be played without loading a voice. Only voices are ever missing.</summary>
    public static bool IsVoice(string cue) => !cue.Contains("VOICE", StringComparison.OrdinalIgnoreCase) || SoundManager.IsVoice(cue);

    public static bool IsVoiceLoading(string sheet) => SoundManager.IsVoiceLoading(sheet);

    public static void AddCueVoice(string sheet) => SoundManager.instance?.AddCueVoice(sheet);

    public static IEnumerator IEAddCueVoice(string sheet, Node host)
    {
        if (SoundManager.instance is { } manager)
            yield return host.Run(manager.IEAddCueVoice(sheet));
    }

    public static void PlaySe(SE_PACK00.Cue cue) => SoundManager.PlaySe(cue);

    public static void PlaySe(SE_PACK01.Cue cue) => SoundManager.PlaySe(cue);
}
