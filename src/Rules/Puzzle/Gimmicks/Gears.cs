namespace Vivevu.Rules.Puzzle;

/// <summary>
/// Gears carry all within two cells round them a sixth of a turn along. Plain ones wait for a shot to land there,
/// the others turn after every shot.
/// </summary>
internal sealed class Gears(PazzleArray board, PazzleManager stage)
{
    private const int Reach = 2;
    private const int LastStep = 7;

    // Where the cells of a ring, which come in reading order, lie on the way round the gear.
    private static readonly int[][] clockwise = [[0, 1, 3, 5, 4, 2], [0, 1, 2, 4, 6, 8, 11, 10, 9, 7, 5, 3]];

    private readonly List<Point> ring = [];

    /// <summary>Winds up the gears that a shot in this cell reaches.</summary>
    public void IsRotateFulcrumArea(int x, int y)
    {
        foreach (var gear in board.FromBelow())
        {
            if (WaitsForShot(gear) && Reaches(gear, new Point(x, y)))
                gear.isRotate = true;
        }
    }

    /// <summary>Turns every gear that is wound up, one after the other; false if there is none.</summary>
    public bool RotateFulcrum()
    {
        var hasTurned = false;

        // A gear that another one carries into a cell still to come turns there once more.
        foreach (var gear in board.FromBelow())
        {
            if (!gear.isRotate)
                continue;

            RotateFulcrum(gear);
            hasTurned = true;
        }

        if (hasTurned)
            stage.Sound("ST_GIMM05");

        return hasTurned;
    }

    private static bool WaitsForShot(PazzleBubble gear) => gear.Type.Family == BubbleType.RotateFulcrumL;

    private void RotateFulcrum(PazzleBubble gear)
    {
        gear.rotate_step = gear.rotate_step == LastStep ? 2 : gear.rotate_step + 1;
        gear.SetAnimatorTrigger(gear.rotate_step);

        // The lowest cells in reach may not exist yet, and pieces may be carried into them.
        while (board.RowCount <= gear.posY + Reach)
            board.AddLine();

        var isLeft = gear.Type is BubbleType.RotateFulcrumL or BubbleType.AutoRotateFulcrumL;
        var (x, y) = (gear.posX, gear.posY);

        for (var distance = 1; distance <= Reach; distance++)
        {
            BoardGeometry.Ring(x, y, distance, ring);
            Point[] way = [.. clockwise[distance - 1].Select(index => ring[index])];

            if (isLeft)
                Array.Reverse(way);

            // On the outer ring a sixth of a turn is two cells, so that every second cell changes places.
            for (var first = 0; first < distance; first++)
                Carry([.. way.Where((cell, i) => i % distance == first && CanTurn(cell))]);
        }

        if (WaitsForShot(gear))
            gear.isRotate = false;
    }

    // At the board's edges the way is shorter, but it stays closed: nothing gets lost.
    private void Carry(Point[] way)
    {
        var carried = Array.ConvertAll(way, cell => board[cell]);

        for (var i = 0; i < way.Length; i++)
        {
            var (x, y) = way[(i + 1) % way.Length];
            board.SetBubble(carried[i], x, y, isAnim: true, isLastSet: false);
        }
    }

    // Chains hold their pieces, and a balloon, which covers seven cells, would be torn apart.
    private bool CanTurn(Point cell)
        => board.HasCell(cell)
            && board[cell] is not ({ isChain: true } or { isChainLock: true } or { isBalloon: true } or { isBalloonMain: true });

    private bool Reaches(PazzleBubble gear, Point place)
    {
        for (var distance = 1; distance <= Reach; distance++)
        {
            BoardGeometry.Ring(gear.posX, gear.posY, distance, ring);

            if (ring.Contains(place))
                return true;
        }

        return false;
    }
}
