/*
 * Plays an endless demonstration of a throw, with or without the button. Show picks the variant
 * and restarts the loop, and OnEnabled repeats it with the variant kept in button.IsActive.
 * IEThrow runs the steps in turn, while AimAt moves the hand and the row of dots together.
 */
using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Home.Settings;

/// <summary>A hand that aims and throws again and again, by lifting the finger or by pressing a button.</summary>
public sealed class ControlTypePicture : Sprite
{
    private const int Pearls = 6;

    private static readonly Vector2 launcher = new(0, -120);
    private static readonly Vector2 firstAim = new(-150, 90);
    private static readonly Vector2 lastAim = new(110, 120);

    private readonly Node guide;
    private readonly Sprite bubble;
    private readonly Sprite button;
    private readonly Sprite hand;

    public ControlTypePicture()
        : base("panel_violet")
    {
        Size = new(600, 380);
        Children =
        [
            guide = new Node { Children = [.. Enumerable.Range(0, Pearls).Select(_ => new Sprite("dot_on") { Size = new(20) })] },
            new Sprite("round") { Position = launcher, Size = new(92) },
            bubble = new Sprite("icon_shot") { Size = new(68) },
            button = new Sprite("button_red")
            {
                Position = new(190, -100),
                Size = new(140, 84),
                Children = [new Sprite("icon_shot") { Position = new(0, 3), Size = new(48) }],
            },
            hand = new Sprite("pointer_hand") { Pivot = new(0.36f, 0.95f), Size = new(74, 96) },
        ];
    }

    public void Show(bool hasButton)
    {
        // The old loop and its motions have to end first, or they would go on moving the same
        // sprites beside the new one.
        StopRoutines();
        this.StopMotions();
        hand.StopMotions();
        bubble.StopMotions();
        button.IsActive = hasButton;

        // A picture that isn't live just keeps the variant; OnEnabled starts the loop later.
        if (IsLive)
            Run(IEThrow());
    }

    protected override void OnEnabled() => Show(button.IsActive);

    private IEnumerator IEThrow()
    {
        // Each round begins by undoing what the last one moved, scaled or faded.
        while (true)
        {
            (bubble.Position, bubble.Alpha, guide.Alpha, hand.Alpha, hand.Scale) = (launcher, 1, 1, 1, Vector2.One);
            AimAt(firstAim);
            yield return this.Change(1.1f, share => AimAt(Vector2.Lerp(firstAim, lastAim, share)), Ease.InOutSine);
            yield return hand.ScaleTo(1.3f, 0.2f);

            if (button.IsActive)
            {
                yield return hand.MoveTo(button.Position + new Vector2(14, 10), 0.5f, Ease.InOutSine);
                yield return hand.ScaleTo(0.9f, 0.12f);
            }

            guide.Alpha = 0;
            // Not waited for, so the hand fades while the bubble already flies.
            hand.FadeTo(0, 0.4f);
            yield return bubble.MoveTo(lastAim, 0.35f, Ease.Linear);
            yield return bubble.FadeTo(0, 0.4f);
        }
    }

    private void AimAt(Vector2 place)
    {
        hand.Position = place;

        // The dots stand at 2/7, 3/7 and so on up to 7/7 of the way, so the last lies on the aim
        // and the first keeps clear of the launcher. The 2f keeps the division from being done in
        // whole numbers.
        for (var i = 0; i < Pearls; i++)
            guide.Children[i].Position = Vector2.Lerp(launcher, place, (i + 2f) / (Pearls + 1));
    }
}
