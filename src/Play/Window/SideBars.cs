/*
 * Covers the margins where the view reaches past the game's area, which spans 0 to the screen's
 * size. Draw takes a negative Left as margins at both sides and a negative Bottom as margins below
 * and above. Fill lays the ground and a staggered grid of DrawStar crosses over it, inside a clip
 * that it undoes at the end.
 */
using Vivevu.Engine;

namespace Vivevu.Play;

/// <summary>Dresses what a window shows beside the game: the night, a line of gold, and a quiet weave.</summary>
internal static class SideBars
{
    private const float StarSize = 64;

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

        // From the game's edge outwards, so that both sides mirror each other.
        var edge = box.Left < 0 ? box.Right : box.Left;
        // A left strip ends at 0, so x = 64 lands at -64; a right strip starts at the game's
        // width, and the same x lands 64 beyond it.
        var way = box.Left < 0 ? -1 : 1;

        for (var row = 0; row * StarSize / 2 < box.Size.Y + StarSize; row++)
        {
            for (var x = row % 2 * StarSize / 2; x < box.Size.X + StarSize; x += StarSize)
                DrawStar(canvas, new Vector2(edge + (x * way), box.Bottom + (row * StarSize / 2)));
        }

        canvas.EndClip(old);
    }

    /// <summary>A woven star: two crossed threads, slanting.</summary>
    private static void DrawStar(Canvas canvas, Vector2 centre)
    {
        // This is 10.88 units each way, so a star spans about 22 and stays clear of the next row,
        // 32 further up.
        const float Reach = StarSize * 0.17f;
        canvas.Line(centre - new Vector2(Reach, Reach), centre + new Vector2(Reach, Reach), 5, dusk);
        canvas.Line(centre - new Vector2(Reach, -Reach), centre + new Vector2(Reach, -Reach), 5, dusk);
    }
}
