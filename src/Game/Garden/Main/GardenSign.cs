/*
 * Plays a motion effect with a line of words over it, and is active only while IEPlay runs to its
 * end.
 */
using System.Collections;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A big moment: rays and sparks, and a few words that jump out of them.</summary>
public sealed class GardenSign : Node
{
    private readonly MotionPlayer effect;
    private readonly Label words;

    public GardenSign(string effectName, float wordsAbove = 230)
    {
        ShippedPictures.Use(effectName);
        IsActive = false;
        effect = Add(Motions.Shared.Make(effectName));
        words = Add(new Label("", TextStyles.Huge.In(Palette.Gold)) { Position = new(0, wordsAbove) });
    }

    public IEnumerator IEPlay(string text)
    {
        IsActive = true;
        (words.Text, words.Scale) = (text, Vector2.Zero);
        // Not waited for, so the words grow while the effect's time is already running.
        words.ScaleTo(1.2f, 0.6f, Ease.OutElastic);
        // Leaves the last 0.2 seconds for the words to shrink, so both end together: an effect of
        // 2 seconds waits 1.8 here.
        yield return Wait.Seconds(effect.Length - 0.2f);
        yield return words.ScaleTo(0, 0.2f, Ease.InBack);
        IsActive = false;
    }
}
