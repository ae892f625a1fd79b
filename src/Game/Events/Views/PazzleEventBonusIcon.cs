/*
 * Shows the partner's rate beside an icon for drops or for points. Everything is read once in the
 * constructor, so the icon keeps the values from when it was made.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>Shows during a play what the partner adds to the event's drops or points.</summary>
public sealed class PazzleEventBonusIcon : Sprite
{
    private const string dropIcon = "icon_present";
    private const string scoreIcon = "icon_event";

    public PazzleEventBonusIcon()
        : base("purse")
    {
        var type = EventResources.Selected;
        // Without event resources the rate counts as 1, which is shown in the plain colour; only a
        // rate above 1 turns red.
        var rate = EventResources.instance?.GetPartnerRate(type) ?? 1;
        Size = new(116, 42);
        // The "or" belongs to the type pattern, so the need for a current event applies to both
        // types. Any other type leaves the icon hidden.
        IsActive = type is EventType.DropExchange or EventType.ClearLoop && EventResources.Current is not null;
        Children =
        [
            new Sprite(type == EventType.DropExchange ? dropIcon : scoreIcon)
            {
                Anchor = Corner.Left,
                Position = new(6, 3),
                Size = new(54),
            },
            new Label($"×{rate}", rate > 1 ? TextStyles.Number.In(Palette.Red) : TextStyles.Number)
            {
                Name = "rateText",
                Position = new(14, 0),
            },
        ];
    }
}
