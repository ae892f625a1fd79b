/*
 * Fades its parent rather than itself, so it has to be added to the node that should blink. The
 * loop starts when the node is enabled, and one round lasts 8 seconds: 1.5 out, 1.5 in and 5 at
 * rest.
 */
using System.Collections;
using Vivevu.Engine;

namespace Vivevu.MixingShop;

/// <summary>Below a text: now and then it fades out and in again.</summary>
public sealed class MixTextFadeInOut : Node
{
    private const float animTime = 3;
    private const float interval = 5;

    protected override void OnEnabled() => Run(FadeInOut());

    protected override void OnDisabled() => this.StopMotions();

    private void FadeUpdate(float alpha) => Parent!.Alpha = alpha;

    private IEnumerator FadeInOut()
    {
        while (true)
        {
            yield return this.Change(animTime / 2, share => FadeUpdate(1 - share), Ease.Linear);
            yield return this.Change(animTime / 2, FadeUpdate, Ease.Linear);
            yield return Wait.Seconds(interval);
        }
    }
}
