/*
 * Draws a hand and a ring over a target node and moves with it, while a looping motion shows
 * either a tap or a long press. Follow sets place and direction when the pointer is enabled and
 * again in each LateUpdate.
 */
using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>A hand that taps a control again and again.</summary>
[Template("Prefab/Tutorial/Touch")]
public sealed class TutorialPointer : Node
{
    // The hand's room; nearer to an edge it comes from the other side.
    private const float Reach = 190;

    /// <summary>
    /// The names hand and ring tie these tracks to the children made in the constructor. Tap keeps
    /// the hand down from 0.3 to 0.45 seconds, Hold from 0.3 to 1.5.
    /// </summary>
    private static readonly MotionSheet tapping = MotionReader.Read("pointer", """
        state Tap 1.1 loop
          hand.x      0:26  0.3:0 inQuad  0.45:0  0.8:26 outQuad
          hand.y      0:-34  0.3:0 inQuad  0.45:0  0.8:-34 outQuad
          hand.scale  0:1  0.3:0.9 inQuad  0.45:0.9  0.8:1 outBack
          ring.scale  0:0.2  0.3:0.2  0.95:1.5 outCubic
          ring.alpha  0:0  0.29:0  0.32:1  0.95:0

        state Hold 2.2 loop
          hand.x      0:26  0.3:0 inQuad  1.5:0  1.8:26 outQuad
          hand.y      0:-34  0.3:0 inQuad  1.5:0  1.8:-34 outQuad
          hand.scale  0:1  0.3:0.9 inQuad  1.5:0.9  1.8:1 outBack
          ring.scale  0:1.6  0.3:1.6  1.5:0.7  1.9:1.6 outCubic
          ring.alpha  0:0  0.3:0  0.5:1  1.5:1  1.9:0
        """);

    private readonly MotionPlayer motion;
    private readonly Node? target;
    private readonly bool holds;

    public TutorialPointer()
    {
        // Taps must go to the control, not to the hand drawn over it.
        IsTouchable = false;
        Children =
        [
            new Sprite("tap_ring") { Name = "ring", Size = new(130) },
            new Sprite("pointer_hand") { Name = "hand", Pivot = new(0.36f, 0.95f), Rotation = 24 },
        ];
        motion = Add(new MotionPlayer(tapping, this));
    }

    public TutorialPointer(Node target, bool holds)
        : this() => (this.target, this.holds) = (target, holds);

    public override void LateUpdate(float seconds) => Follow();

    protected override void OnEnabled() => Follow();

    protected override void OnStarted()
    {
        if (holds)
            motion.Play("Hold");
    }

    private void Follow()
    {
        // Without a live target the pointer stays where it last was.
        if (target is not { IsLive: true })
            return;

        var place = WorldPosition = target.ToWorld(target.Rect.Centre);
        // Mirrors the hand at the right and lower edges: with a root 750 wide, a target at x 600
        // lies beyond 560, so the hand comes from the left.
        Scale = new Vector2(place.X > World!.Root.Size.X - Reach ? -1 : 1, place.Y < Reach ? -1 : 1);
    }
}
