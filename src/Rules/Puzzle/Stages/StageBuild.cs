/*
 * Fills the board of a PazzleManager from its order. Build takes a ready grid for a clear-loop
 * event and otherwise has Read make one from the stage's rows; then it adds the rows, puts the
 * pieces and lays chains, vines and clouds over them. In the grid 0 is an empty cell, and any
 * other number is a BubbleType plus one.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>Turns the definition of a stage into a filled board.</summary>
internal static class StageBuild
{
    public static void Build(PazzleManager stage)
    {
        var order = stage.order;
        var board = stage.pazzle;
        var grid = order.EventType == EventType.ClearLoop ? order.Grid?.ToList() : Read(order.Stage, stage.random);

        // The pattern refuses a missing grid as well as an empty one, so that grid[0] below
        // exists.
        if (grid is not { Count: > 0 })
            throw new InvalidDataException("The stage has no rows.");

        stage.rule.Set(order);
        board.StageMaxWidth = grid[0].Length;

        for (var y = 0; y < grid.Count; y++)
        {
            if (grid[y].Length != board.RowLength(y))
                throw new InvalidDataException($"Row {y + 1} has {grid[y].Length} cells, not {board.RowLength(y)}.");

            board.AddLine();
        }

        // Pieces are put only after every row has passed the check and been added. A cell of 1
        // becomes BubbleType 0, a cell of 5 becomes 4.
        for (var y = 0; y < grid.Count; y++)
        {
            for (var x = 0; x < grid[y].Length; x++)
            {
                if (grid[y][x] > 0)
                    board.Put((BubbleType)(grid[y][x] - 1), x, y);
            }
        }

        // A generated board can be shorter than the chains and vines that its stage lays over it.
        if (order.EventType == EventType.ClearLoop)
        {
            while (board.RowCount < Math.Max(order.Stage.chain.Count, order.Stage.ivy.Count))
                board.AddLine();
        }

        board.InitChain(order.Stage);
        board.InitIvy(order.Stage);
        stage.clock.Start(board.IECheckChain_Lock());
        stage.sky.CreateClouds(order.Stage);
        board.SetBalloonCenter();
        board.Open();
    }

    private static List<int[]> Read(PazzleStageData data, Random random)
    {
        var grid = data.pazzle.ConvertAll(row => Enumerable.Range(0, row.length)
            .Select(x => PazzleBubbleKeys.CellValue(row.gimmicks[x], row.colors[x], random)).ToArray());

        // Counts the delivered rows, not those of the grid, which grows when a balloon stands in
        // the last one.
        for (var y = 0; y < data.pazzle.Count; y++)
        {
            for (var x = 0; x < grid[y].Length; x++)
            {
                if (data.pazzle[y].gimmicks[x] == "balloon")
                    AddBalloonParts(grid, x, y);
            }
        }

        return grid;
    }

    // A balloon takes the six cells round it. Without room for them there is no balloon.
    private static void AddBalloonParts(List<int[]> grid, int x, int y)
    {
        var geometry = new BoardGeometry(grid[0].Length);
        var ring = new List<Point>();
        BoardGeometry.Ring(x, y, 1, ring);

        // The lower parts need a row to stand in, and the check below reads it.
        if (y == grid.Count - 1)
            grid.Add(new int[geometry.RowLength(y + 1)]);

        // The edge tests come first, so the ring is read only where its cells exist. Parts of an
        // earlier balloon count as taken too.
        if (x == 0 || y == 0 || x == grid[y].Length - 1 || ring.Exists(cell => grid[cell.y][cell.x] != 0))
        {
            grid[y][x] = 0;
            return;
        }

        // The parts are numbered like the cells of a ring.
        for (var i = 0; i < ring.Count; i++)
            grid[ring[i].y][ring[i].x] = (int)BubbleType.BalloonLeftUp + i + 1;
    }
}
