using System.Collections;
using Vivevu.Engine;

namespace Vivevu.MixingShop;

/// <summary>Below a text: now and then it fades out and in again.</summary>
public sealed class MixTextFadeInOut : Node
{
    private const float animTime = 3;
    private const float interval = 5;

    protected override void OnEnabled() => Run(FadeInOut(Parent!));

    protected override void OnDisabled() => this.StopMotions();

    private IEnumerator FadeInOut(Node text)
    {
        text.Alpha = 1;

        while (true)
        {
            // The text stands first, so that it can be read as it appears.
            yield return Wait.Seconds(interval);
            yield return this.Change(animTime / 2, share => text.Alpha = 1 - share, Ease.Linear);
            yield return this.Change(animTime / 2, share => text.Alpha = share, Ease.Linear);
        }
    }
}
