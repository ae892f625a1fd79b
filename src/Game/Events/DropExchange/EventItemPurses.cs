/*
 * Lays out one purse for each item in a centred row, shrunk as a whole when it would be wider than
 * the given width.
 */
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Events;

/// <summary>How many of each of the event's items the player has, side by side.</summary>
public sealed class EventItemPurses : Node
{
    private const float Distance = 166;

    public EventItemPurses(IReadOnlyList<int> items, float width)
    {
        Size = new(width, 56);
        // Three items need 498 of a width of 500 and keep full size; four need 664 and shrink to
        // about 0.75. With no items the division gives infinity, and the scale stays 1.
        var row = Add(new Node { Scale = new(Math.Min(1, width / (items.Count * Distance))) });

        foreach (var (place, item) in items.Index())
        {
            var purse = row.Add(new PurseView(Currency.Item(ItemResources.Type.Event, item), digits: 4));
            (purse.Anchor, purse.Pivot, purse.Size) = (Corner.Centre, Corner.Centre, new(Distance - 10, purse.Size.Y));
            // Centres the row on 0: three purses stand at -166, 0 and 166.
            purse.Position = new Vector2((place - ((items.Count - 1) / 2f)) * Distance, 0);
        }
    }
}
