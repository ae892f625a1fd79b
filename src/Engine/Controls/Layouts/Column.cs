/*
 * Stacks a layout's children downwards; Layout.Arrange calls Measure first, then hands Place a box
 * of just that size.
 */
namespace Vivevu.Engine;

/// <summary>Children one below the other, the first on top.</summary>
public class Column : Layout
{
    public Column() => Alignment = Corner.Top;

    protected override Vector2 Measure(IReadOnlyList<Node> items)
    {
        // Three children need two gaps; Max keeps an empty column at 0 instead of minus one gap.
        var size = new Vector2(0, Spacing * Math.Max(items.Count - 1, 0));

        for (var i = 0; i < items.Count; i++)
        {
            size.X = Math.Max(size.X, items[i].Size.X);
            size.Y += items[i].Size.Y;
        }

        return size;
    }

    protected override void Place(IReadOnlyList<Node> items, Box box)
    {
        var top = box.Top;

        for (var i = 0; i < items.Count; i++)
        {
            var size = items[i].Size;
            // Y grows upwards, so a child's lower edge is top less its height. Alignment.X shares
            // out the spare width: 0.5 centres a narrow child.
            PutCorner(items[i], new Vector2(box.Left + ((box.Size.X - size.X) * Alignment.X), top - size.Y));
            top -= size.Y + Spacing;
        }
    }
}
