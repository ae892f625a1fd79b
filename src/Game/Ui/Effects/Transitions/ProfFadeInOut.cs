using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Shows pictures one after the other, each fading in and out.</summary>
public sealed class ProfFadeInOut(params IReadOnlyList<string> sprites) : Sprite
{
    /// <summary>One fading in and one fading out together.</summary>
    public float animTime { get; init; } = 1;

    public float delay { get; init; } = 6;

    protected override void OnEnabled()
    {
        if (sprites.Count > 0)
            Run(FadeInOut());
    }

    // A fade that only rested would go on beside the first one of the next showing.
    protected override void OnDisabled() => World?.Tweens.StopAll(this);

    private IEnumerator FadeInOut()
    {
        for (var n = 0; ; n = (n + 1) % sprites.Count)
        {
            Source = sprites[n];
            Alpha = 0;
            yield return this.FadeTo(1, animTime / 2, Ease.Linear);
            yield return Wait.Seconds(delay);
            yield return this.FadeTo(0, animTime / 2, Ease.Linear);
        }
    }
}
