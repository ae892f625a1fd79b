/*
 * Makes a balloon fade out and in again without end while it is on screen. The loop is started
 * each time the node is enabled, and touches are turned off for it.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>A hint on an event's screen that comes and goes.</summary>
public sealed class PopupEventMenuBalloonAnim : Node
{
    private const float animTime = 1;
    private const float openTime = 3;
    private const float interval = 5;

    public PopupEventMenuBalloonAnim(Balloon balloon)
    {
        IsTouchable = false;
        Add(balloon);
    }

    protected override void OnEnabled() => Run(IEBlink());

    private IEnumerator IEBlink()
    {
        // Starts fully visible, even if the node was last disabled halfway through a fade.
        Alpha = 1;

        // One round takes 9 seconds: 3 shown, half a second fading out, 5 hidden, half a second
        // fading in.
        while (true)
        {
            yield return Wait.Seconds(openTime);
            yield return this.FadeTo(0, animTime / 2, Ease.Linear);
            yield return Wait.Seconds(interval);
            yield return this.FadeTo(1, animTime / 2, Ease.Linear);
        }
    }
}
