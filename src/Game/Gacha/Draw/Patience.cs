using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Gacha;

/// <summary>The draw is paid when its show begins, so nothing that the show needs is waited for without an end.</summary>
internal static class Patience
{
    private const float Seconds = 4;

    public static IEnumerator Until(Func<bool> isThere)
    {
        for (var waited = 0f; waited < Seconds && !isThere(); waited += GameTime.Step)
            yield return null;
    }
}
