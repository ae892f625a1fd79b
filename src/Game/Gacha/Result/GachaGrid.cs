using Vivevu.Engine;

namespace Vivevu.Gacha;

/// <summary>Lays the prizes of a draw out in centred rows. Few of them are shown larger, and more than four rows smaller.</summary>
public sealed class GachaGrid : Node
{
    private const int Widest = 3;
    private const int UsualRows = 4;
    private const float LoneScale = 2;

    private static readonly Vector2 size = new(204, 186);

    /// <summary>How many cells stand in each row, from the top.</summary>
    public static int[] RowsOf(int count) => count switch
    {
        4 => [2, 2],
        5 => [1, 3, 1],
        7 => [2, 3, 2],
        8 => [2, 2, 2, 2],
        10 => [2, 3, 3, 2],
        _ => [.. Enumerable.Range(0, count).Chunk(Widest).Select(row => row.Length)],
    };

    public void OnSetup()
    {
        var waiting = new Queue<Node>(Children.Where(child => child.IsActive));
        var rows = RowsOf(waiting.Count);

        Scale = new(waiting.Count == 1 ? LoneScale : (float)UsualRows / Math.Max(rows.Length, UsualRows));

        for (var row = 0; row < rows.Length; row++)
        {
            for (var place = 0; place < rows[row]; place++)
                waiting.Dequeue().Position = size * new Vector2(place - ((rows[row] - 1) / 2f), ((rows.Length - 1) / 2f) - row);
        }
    }
}
