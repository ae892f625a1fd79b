using Vivevu.Rules.Tables;

namespace Vivevu.Rules.Puzzle;

/// <summary>A generated board of the clear loop, with its shots and the stage that lends it picture and music.</summary>
/// <param name="Grid">The kind of piece + 1 for each cell, 0 for none.</param>
public sealed record ClearLoopBoard(List<int[]> Grid, int Shots, int StageId)
{
    private const int MostRows = 32;
    private const int Colours = 4;

    // Out of a thousand cells: so many are gimmicks, and up to the second number they are any colour. The rest copy a neighbour.
    private const int GimmickChance = 100;
    private const int AnyColourChance = 500;

    private static readonly BoardGeometry geometry = new(Const.maxWidth);

    /// <summary>The first row that holds for a streak, or else the last one.</summary>
    public static EventClearLoopTable.StageParam? RowFor(IReadOnlyList<EventClearLoopTable.StageParam> rows, int streak)
        => rows.FirstOrDefault(row => row.clear_max >= streak || row.clear_max == 0) ?? (rows.Count > 0 ? rows[^1] : null);

    public static ClearLoopBoard CreatePazzleArray(EventClearLoopTable.StageParam row, Random random)
    {
        var cells = Math.Max(1, random.Next(row.bubble_min, row.bubble_max + 1));
        var shots = random.Next(row.rest_min, row.rest_max + 1);
        var gimmicks = ClearLoopGimmicks.Read(row.use_gimmicks);

        while (true)
        {
            var grid = Fill(cells, gimmicks, random);
            IntegrityCheck(grid);

            // Without a plain colour there would be nothing to shoot at.
            if (grid.Exists(line => Array.Exists(line, IsPlain)))
                return new(grid, shots, row.stage_id);
        }
    }

    /// <summary>Empties every pocket that walls seal off from the lowest row, since no shot could reach it.</summary>
    public static void IntegrityCheck(List<int[]> grid)
    {
        var reached = new HashSet<Point>();
        var waiting = new Queue<Point>(Enumerable.Range(0, grid[^1].Length).Select(x => new Point(x, grid.Count - 1)));
        var ring = new List<Point>();

        while (waiting.TryDequeue(out var cell))
        {
            if (!Has(grid, cell) || ClearLoopGimmicks.IsWall(grid[cell.y][cell.x]) || !reached.Add(cell))
                continue;

            BoardGeometry.Ring(cell.x, cell.y, 1, ring);
            ring.ForEach(waiting.Enqueue);
        }

        for (var y = 0; y < grid.Count; y++)
        {
            for (var x = 0; x < grid[y].Length; x++)
            {
                if (!ClearLoopGimmicks.IsWall(grid[y][x]) && !reached.Contains(new Point(x, y)))
                    grid[y][x] = 0;
            }
        }
    }

    private static List<int[]> Fill(int cells, BubbleType[] gimmicks, Random random)
    {
        var grid = new List<int[]>();

        for (var y = 0; y < MostRows && cells > 0; y++)
        {
            grid.Add(new int[geometry.RowLength(y)]);

            for (var x = 0; x < grid[y].Length && cells > 0; x++, cells--)
            {
                var draw = random.Next(1, 1001);
                var colour = (draw % Colours) + 1;

                grid[y][x] = draw switch
                {
                    <= GimmickChance => ClearLoopGimmicks.Draw(gimmicks, random),
                    <= AnyColourChance => colour,
                    _ => PlainNeighbours(grid, x, y) is [_, ..] near ? near[random.Next(near.Length)] : colour,
                };
            }
        }

        return grid;
    }

    // The cells to the right and below are still empty, so only those made before count.
    private static int[] PlainNeighbours(List<int[]> grid, int x, int y)
    {
        var ring = new List<Point>();
        BoardGeometry.Ring(x, y, 1, ring);
        return [.. ring.Where(cell => Has(grid, cell)).Select(cell => grid[cell.y][cell.x]).Where(IsPlain)];
    }

    private static bool Has(List<int[]> grid, Point cell)
        => cell.y >= 0 && cell.y < grid.Count && cell.x >= 0 && cell.x < grid[cell.y].Length;

    private static bool IsPlain(int code) => code is >= 1 and <= Colours;
}
