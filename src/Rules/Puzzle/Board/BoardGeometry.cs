using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>Where the cells of a board of this width lie: rows take turns in being full and one cell short.</summary>
public sealed class BoardGeometry(int width)
{
    public int Width { get; } = width;

    /// <summary>Wider boards shrink their pieces; the field keeps its size.</summary>
    public float BubbleScale { get; } = (float)Const.maxWidth / width;

    public float BubbleWidth => BubbleScale * Const.bubbleSizeX;

    public float BubbleHeight => BubbleScale * Const.bubbleSizeY;

    public static bool IsShort(int row) => row % 2 != 0;

    public int RowLength(int row) => IsShort(row) ? Width - 1 : Width;

    public Vector2 MathPosition(int x, int y)
        => new((x - (RowLength(y) - 1) / 2f) * BubbleWidth, -y * BubbleHeight);

    /// <summary>
    /// The cells at exactly this distance, in reading order, whether or not the board has them.
    /// At distance 1: up left, up right, left, right, down left, down right.
    /// </summary>
    public static void Ring(int x, int y, int distance, List<Point> ring)
    {
        ring.Clear();

        for (var row = y - distance; row <= y + distance; row++)
        {
            var away = Math.Abs(y - row);
            var count = 2 * distance - away;
            var shift = away % 2 != 0 && !IsShort(y) ? 1 : 0;
            var first = x - shift - count / 2;
            var isEdge = away == distance;

            for (var i = 0; i <= count; i += isEdge ? 1 : count)
                ring.Add(new Point(first + i, row));
        }
    }
}
