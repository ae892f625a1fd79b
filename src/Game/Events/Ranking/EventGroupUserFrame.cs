/*
 * Draws a card with a question mark and lays the unit's picture and name over it in a clip frame
 * that starts at zero size. The constructor fills the clip at once, so IEMaskOff has only to grow
 * it to the size of the card to reveal the member.
 */
using System.Collections;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>A member of the player's group, hidden until its mask opens.</summary>
public sealed class EventGroupUserFrame : Sprite
{
    private const float frame_X = 160;
    private const float frame_Y = 200;

    private readonly ClipFrame mask = new() { Size = Vector2.Zero };

    public EventGroupUserFrame(int unit)
        : base("panel_violet")
    {
        Size = new(frame_X, frame_Y);
        Children = [new Label("？", TextStyles.Huge), mask];
        mask.Add(new Sprite("sheet") { Size = Size });
        mask.Add(new UnitCell(120) { Position = new(0, 22), IsTouchable = false }).Show(unit);
        mask.Add(new Label(RewardResources.GetName((int)PresentType.Unit, unit), TextStyles.Small)
        {
            Position = new(0, -64),
            Size = new(136, 28),
        });
    }

    public IEnumerator IEMaskOff(bool isSkip)
    {
        if (!isSkip)
            yield return mask.Change(0.17f, share => mask.Size = Size * share, Ease.Linear);

        // Both ways end here: after the animation it settles the exact size, and when skipped it
        // is the whole reveal, without a frame of waiting.
        mask.Size = Size;
    }
}
