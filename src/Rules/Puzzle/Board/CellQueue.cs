namespace Vivevu.Rules.Puzzle;

/// <summary>The cells that a search over the board has yet to look at, the nearest first. Each cell comes once.</summary>
internal sealed class CellQueue(PazzleArray board)
{
    private readonly Queue<Point> waiting = [];
    private readonly HashSet<Point> seen = [];

    public void Restart(Point cell)
    {
        waiting.Clear();
        seen.Clear();
        waiting.Enqueue(cell);
        seen.Add(cell);
    }

    public bool TryTake(out Point cell) => waiting.TryDequeue(out cell);

    public void AddNeighbours(Point cell)
    {
        board.GetNearPoints_Update(cell.x, cell.y, 1);

        foreach (var near in board.NearPointList)
        {
            if (seen.Add(near))
                waiting.Enqueue(near);
        }
    }
}
