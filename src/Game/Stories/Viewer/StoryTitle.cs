/*
 * Runs by itself once created: it waits, fades in while moving from -120 to -200, stays for 2.2 s,
 * then fades out and destroys itself, so whoever adds it need not remove it.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Stories;

/// <summary>The story's name on a ribbon, which sinks in as the story opens and rises again.</summary>
public sealed class StoryTitle : Sprite
{
    public StoryTitle(string title)
        : base("popup_ribbon_red")
    {
        (Anchor, Position, Size, Alpha) = (Corner.Top, new(0, -120), new(620, 100), 0);
        Add(new Label(title, TextStyles.LargeOutlined) { Position = new(0, 9), Size = new(480, 56) });
    }

    protected override void OnCreated() => Run(IEShow());

    private IEnumerator IEShow()
    {
        yield return Wait.Seconds(0.3f);
        this.FadeTo(1, 0.25f);
        yield return this.MoveTo(new Vector2(0, -200), 0.5f, Ease.OutBack);
        yield return Wait.Seconds(2.2f);
        // Not waited for, so that moving and fading share the same 0.4 s.
        this.MoveTo(new Vector2(0, -150), 0.4f, Ease.InBack);
        this.FadeTo(0, 0.4f, Ease.InQuad).Then(Destroy);
    }
}
