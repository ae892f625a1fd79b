/*
 * Adds up widths and gaps and takes the tallest height, then walks one left edge along the
 * measured box to place the children.
 */
namespace Vivevu.Engine;

/// <summary>Children side by side, the first at the left.</summary>
public class Row : Layout
{
    protected override Vector2 Measure(IReadOnlyList<Node> items)
    {
        // Without the Max, a row with no children would get one negative gap as its width.
        var size = new Vector2(Spacing * Math.Max(items.Count - 1, 0), 0);

        for (var i = 0; i < items.Count; i++)
        {
            size.X += items[i].Size.X;
            size.Y = Math.Max(size.Y, items[i].Size.Y);
        }

        return size;
    }

    protected override void Place(IReadOnlyList<Node> items, Box box)
    {
        var left = box.Left;

        for (var i = 0; i < items.Count; i++)
        {
            var size = items[i].Size;
            // Alignment.Y shares out the spare height: 0 stands a lower child at the bottom, 1 at
            // the top.
            PutCorner(items[i], new Vector2(left, box.Bottom + ((box.Size.Y - size.Y) * Alignment.Y)));
            left += size.X + Spacing;
        }
    }
}
