/*
 * Paints what the view shows outside the game's own area, which runs from 0 to the screen's size.
 * Draw picks the strips, left and right or below and above, and Fill covers each with a ground
 * colour and staggered marks, clipped to the strip.
 */
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>Dresses what a window shows beside the game: the night, a line of gold, and rows of quiet scales.</summary>
internal static class SideBars
{
    private const float ScaleSize = 46;

    private static readonly Color night = new(27, 16, 56);
    private static readonly Color dusk = new(36, 21, 72);
    private static readonly Color gold = new(255, 207, 87);

    public static void Draw(Canvas canvas, Screen screen)
    {
        var view = screen.View;

        if (view.Left < 0)
        {
            Fill(canvas, Box.FromCorners(view.Min, new(0, view.Top)));
            Fill(canvas, Box.FromCorners(new(screen.Size.X, view.Bottom), view.Max));
            // Both lines are 4 units wide and lie just outside the game's edges; they come after
            // the strips, which would cover them.
            canvas.Fill(new Box(new(-4, view.Bottom), new(4, view.Size.Y)), gold);
            canvas.Fill(new Box(new(screen.Size.X, view.Bottom), new(4, view.Size.Y)), gold);
        }

        if (view.Bottom < 0)
        {
            Fill(canvas, Box.FromCorners(view.Min, new(view.Right, 0)));
            Fill(canvas, Box.FromCorners(new(view.Left, screen.Size.Y), view.Max));
        }
    }

    private static void Fill(Canvas canvas, Box box)
    {
        var old = canvas.BeginClip(box);
        canvas.Fill(box, night);

        // Rows lie 23 units apart, and odd ones start 23 further out, half of the 46 between
        // marks. Both loops run up to one ScaleSize past the box, so marks cut by its far edges
        // still show their inner part.
        for (var row = 0; row * ScaleSize / 2 < box.Size.Y + ScaleSize; row++)
        {
            var shift = row % 2 * ScaleSize / 2;

            // From the game's edge outwards, so that both sides mirror each other.
            for (var x = shift; x < box.Size.X + ScaleSize; x += ScaleSize)
            {
                var centre = new Vector2(box.Left < 0 ? box.Right - x : box.Left + x, box.Bottom + (row * ScaleSize / 2));
                var half = ScaleSize / 5;
                canvas.Line(centre - new Vector2(0, half), centre + new Vector2(0, half), half * 2, dusk);
            }
        }

        canvas.EndClip(old);
    }
}
