using System.Collections;
using Vivevu.Assets.Sound;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>How long a spoken line stays in its balloon.</summary>
public static class Speech
{
    /// <summary>Voices are only syllables, and end before their words can be read.</summary>
    public const float ReadingTime = 3.2f;

    /// <summary>Waits so many seconds, and beyond them while a voice is heard, unless the player skips.</summary>
    public static IEnumerator IEHold(float seconds = ReadingTime, Func<bool>? isSkipped = null)
    {
        for (var age = 0f; (age < seconds || SoundManager.IsVoicePlaying()) && isSkipped?.Invoke() != true; age += GameTime.Step)
            yield return null;
    }
}
