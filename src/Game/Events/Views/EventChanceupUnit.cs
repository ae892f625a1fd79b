/*
 * Shows a heading and a row of units that raise the yield of an event when taken as partner.
 * Sorted pairs the event's unit ids with their rates by position, stops at the shorter list, and
 * drops pairs where either number is not above zero. Setup lays the result out and squeezes the
 * cells when there are many.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The units that bring more as partner in an event, each with its rate.</summary>
public sealed class EventChanceupUnit : Sprite
{
    private const float RowWidth = 124;
    private const float Margin = 14;

    private readonly Row chanceupUnit;

    public EventChanceupUnit(string heading, float width)
        : base("panel_violet")
    {
        Size = new(width, 132);
        Add(new Label(heading, TextStyles.Small.In(Palette.Gold))
        {
            Anchor = Corner.TopLeft,
            Pivot = Corner.Left,
            Position = new(24, -25),
        });
        chanceupUnit = Add(new Row { Anchor = Corner.BottomLeft, Pivot = Corner.Left, Position = new(Margin, 52) });
    }

    /// <summary>The highest rate first.</summary>
    public static IEnumerable<Param> Sorted(EventTable.EventData data)
        => data.effect_ids.Zip(data.effect_values, (id, value) => new Param(id, value))
            .Where(unit => unit is { unit_id: > 0, value: > 0 })
            .OrderByDescending(unit => unit.value)
            .ThenBy(unit => unit.unit_id);

    /// <summary>
    /// Adds its cells to the row without clearing it, so call it once per panel. For an event
    /// without data it returns early and only the heading shows.
    /// </summary>
    public void Setup(EventType type)
    {
        if (EventResources.instance?.GetEventData(type) is not { } data)
            return;

        Param[] units = [.. Sorted(data)];
        // Shares the inner width but gives no cell more than 124. A panel 400 wide has 372 inside:
        // three units get 124 each, four get 93. With no units the float division gives infinity,
        // Min falls back to 124, and the loop doesn't run.
        var width = Math.Min(RowWidth, (Size.X - (2 * Margin)) / units.Length);

        foreach (var (unit, value) in units)
        {
            var row = chanceupUnit.Add(new Node { Size = new(width, 72) });
            row.Add(new UnitCell(66) { Anchor = Corner.Left, Position = new(35, 0), IsTouchable = false }).Show(unit);

            // Where there is no room beside the picture, the rate covers its foot.
            var rate = $"{value / 10f}倍";
            // Squeezed cells get a tag over the picture and full ones a label beside it. Rates are
            // held in tenths, so 15 reads as 1.5.
            row.Add<Node>(width < RowWidth
                ? new CountTag(rate) { Anchor = Corner.Left, Pivot = Corner.Centre, Position = new(35, -28) }
                : new Label(rate, TextStyles.SmallOutlined) { Anchor = Corner.Left, Pivot = Corner.Left, Position = new(70, 0) });
        }
    }

    /// <param name="value">The rate in tenths.</param>
    public readonly record struct Param(int unit_id, int value);
}
