/*
 * Rates trial shots for the automatic player on a flat copy of the board. The public constructor
 * reads the real board once; Gain and After then copy the sketch and call Place on the copy, so
 * the sketch they are called on keeps its pieces. Place adds up what goes off beside the shot,
 * what its colour group brings and what falls afterwards, with Neighbour supplying the steps for
 * these searches. Copies share the stack as scratch space, so related sketches must not be used at
 * the same time.
 */
namespace Vivevu.Rules.Puzzle;

/// <summary>A board boiled down to colours and worth, on which a shot can be tried in microseconds.</summary>
internal sealed class BoardSketch
{
    /// <summary>
    /// Scores are measured in pieces: outside rescue stages an ordinary piece is worth 1 and a trap
    /// 0.3. Negative values mark shots that only add to the board or are wasted.
    /// </summary>
    private const float Lonely = -1.2f;
    private const float Paired = -0.4f;
    /// <summary>
    /// A factor, not a sum: a piece that falls counts 1.3 times its worth, so cutting off a cluster
    /// beats bursting the same pieces.
    /// </summary>
    private const float DropWorth = 1.3f;
    private const float KeyholeWorth = 4;
    private const float CloudWorth = -0.6f;
    private const float BalloonWorth = 1.5f;

    // Balloons have a colour, but join no group.
    private const int BalloonColor = 8;

    // Rows have a spare column, so that a step over an edge always meets an empty cell.
    private readonly int stride;
    private readonly int rows;
    private readonly byte[] colors;
    private readonly bool[] taken;
    private readonly bool[] anchored;
    private readonly bool[] covered;
    private readonly BubbleType[] kinds;
    private readonly float[] worth;
    private readonly bool[] keyholes;

    private readonly int[] stack;
    /// <summary>
    /// A cell counts as visited when its mark equals look. Raising look by one therefore clears all
    /// marks without touching the array.
    /// </summary>
    private readonly int[] seen;
    private int look;

    public BoardSketch(PazzleManager play)
    {
        var board = play.pazzle;
        stride = board.StageMaxWidth + 1;
        rows = board.RowCount + 3;
        // Leaves an empty row above and below the board's rows, so that steps from the outer rows
        // stay inside the arrays. With a width of 10 the stride is 11, and cell (0, 0) gets index
        // 12.
        var size = stride * (rows + 2);
        colors = new byte[size];
        taken = new bool[size];
        anchored = new bool[size];
        covered = new bool[size];
        kinds = new BubbleType[size];
        worth = new float[size];
        keyholes = new bool[size];
        stack = new int[size];
        seen = new int[size];

        // Collected before the loop, because the worth of each piece depends on its distance to
        // all targets.
        var rescueTargets = board.FromBelow().Where(piece => piece.isHelp).ToList();

        foreach (var piece in board.FromBelow())
        {
            var index = Index(piece.pos!.Value);
            taken[index] = true;
            // A balloon of colour 3 becomes 11, so it never equals a plain 3 in a group search,
            // yet Place can still tell that a shot of colour 3 suits it. Pieces that match nothing
            // get 0.
            colors[index] = (byte)(piece.CanMatch ? piece.color : piece.isBalloon ? BalloonColor + piece.color : 0);
            // These hold themselves up and carry what hangs on them, even without a link to the
            // top row.
            anchored[index] = piece is { isTrap: true, isNoFallTrap: true };
            covered[index] = piece.lock_Cloud;
            kinds[index] = piece.Type;
            keyholes[index] = piece.isChainLock;
            worth[index] = Worth(piece, play.rule.clear, rescueTargets);
        }
    }

    /// <summary>
    /// Copies only the arrays that a shot changes and shares the others. An array written to in
    /// Place or its helpers must be copied here, or trials would spoil each other. The fresh marks
    /// go with look starting at 0.
    /// </summary>
    private BoardSketch(BoardSketch other)
    {
        (stride, rows) = (other.stride, other.rows);
        colors = [.. other.colors];
        taken = [.. other.taken];
        anchored = other.anchored;
        covered = other.covered;
        kinds = other.kinds;
        worth = [.. other.worth];
        keyholes = [.. other.keyholes];
        stack = other.stack;
        seen = new int[other.seen.Length];
    }

    /// <summary>Whether a shot that strikes this piece is spent on it instead of landing.</summary>
    public static bool Swallows(PazzleBubble hit)
        => hit is { lock_Cloud: true } or { isBalloon: true } or { Type: BubbleType.TunnelIn or BubbleType.Honeycomb or BubbleType.Ice };

    /// <summary>
    /// Cells of pieces that swallow a shot are landings too, but stay taken, so the player's look
    /// ahead leaves them out.
    /// </summary>
    public bool IsFree(Point cell) => !taken[Index(cell)];

    /// <summary>What a shot of this colour is worth in this cell.</summary>
    public float Gain(Point cell, int color) => new BoardSketch(this).Place(cell, color);

    /// <summary>The board after that shot.</summary>
    public BoardSketch After(Point cell, int color)
    {
        var copy = new BoardSketch(this);
        copy.Place(cell, color);
        return copy;
    }

    private float Place(Point cell, int color)
    {
        var start = Index(cell);

        // The shot is spent on the piece, and the sketch stays as it was. A cloud is judged before
        // the kind beneath it: a covered honeycomb costs 0.6, an open one 4.8.
        if (taken[start])
            return colors[start] == BalloonColor + color ? BalloonWorth : Spend(kinds[start], covered[start]);

        taken[start] = true;
        colors[start] = (byte)color;
        // The shot itself earns nothing. If its group bursts with three plain pieces and one more
        // falls, the gain is 3 + 1.3 = 4.3.
        worth[start] = 0;
        // Must come before the group search, since a star or a bomb may take pieces that would
        // otherwise be counted again in the group.
        var gain = Sweep(start, color);
        var group = FindGroup(start);

        if (group >= Const.match)
        {
            // The group has to be removed before DropLoose runs, which overwrites the same stack.
            for (var i = 0; i < group; i++)
                gain += Remove(stack[i]);
        }
        else if (gain == 0)
        {
            // Nothing was removed, so nothing can have come loose.
            return group == 2 ? Paired : Lonely;
        }

        return gain + DropLoose();
    }

    // Where a tunnel sends the shot is random; a bee only wastes more shots.
    private static float Spend(BubbleType kind, bool isCovered) => kind switch
    {
        _ when isCovered => CloudWorth,
        BubbleType.Honeycomb => 4 * Lonely,
        BubbleType.TunnelIn => Paired,
        _ => Lonely / 2,
    };

    // What goes off beside the shot takes more along: a star its colour, lightning its row, a bomb all round it.
    private float Sweep(int start, int color)
    {
        var gain = 0f;

        for (var side = 0; side < 6; side++)
        {
            var near = Neighbour(start, side);

            // Tested afresh on each side, because a gimmick on an earlier side may already have
            // taken this piece.
            if (!taken[near])
                continue;

            if (keyholes[near])
            {
                // The keyhole pays once and stays on the board, where it still supports its
                // neighbours.
                keyholes[near] = false;
                gain += KeyholeWorth;
                continue;
            }

            // Only gimmicks that touch the shot go off. One that is caught by another counts for
            // its own worth and starts nothing further.
            gain += kinds[near] switch
            {
                BubbleType.Star => Remove(near) + RemoveColour(color),
                BubbleType.Lightning => RemoveRow(near),
                BubbleType.AirBomb => RemoveAround(near, steps: 2),
                _ => 0,
            };
        }

        return gain;
    }

    private float RemoveColour(int color)
    {
        var gain = 0f;

        for (var index = stride + 1; index < colors.Length - stride; index++)
        {
            if (taken[index] && colors[index] == color)
                gain += Remove(index);
        }

        return gain;
    }

    private float RemoveRow(int index)
    {
        var gain = 0f;
        // Finds the row's first cell: with stride 11, index 15 gives 14 / 11 * 11 + 1 = 12. The
        // last of the stride cells visited is the spare one, which is empty and adds 0.
        var first = (index - 1) / stride * stride + 1;

        for (var cell = first; cell < first + stride; cell++)
            gain += Strike(cell);

        return gain;
    }

    /// <summary>
    /// Cells are visited more than once, but Strike pays only while a piece is still there. Two
    /// steps cover up to 1 + 6 + 12 = 19 cells.
    /// </summary>
    private float RemoveAround(int index, int steps)
    {
        var gain = Strike(index);

        for (var side = 0; steps > 0 && side < 6; side++)
        {
            var near = Neighbour(index, side);

            // Keeps to the board's rows; a further step from the empty border could leave the
            // arrays.
            if (near > stride && near < taken.Length - stride)
                gain += RemoveAround(near, steps - 1);
        }

        return gain;
    }

    /// <summary>
    /// Hooks and gears withstand lightning and bombs, but can still fall in DropLoose, which calls
    /// Remove directly.
    /// </summary>
    private float Strike(int index) => taken[index] && !kinds[index].IsHookOrGear ? Remove(index) : 0;

    /// <summary>
    /// Doesn't ask whether the cell is taken, so callers must, or a piece would be paid for twice.
    /// </summary>
    private float Remove(int index)
    {
        taken[index] = false;
        return worth[index];
    }

    /// <summary>Leaves the group on the stack and returns its size.</summary>
    private int FindGroup(int start)
    {
        look++;
        stack[0] = start;
        seen[start] = look;
        var count = 1;

        for (var i = 0; i < count; i++)
        {
            for (var side = 0; side < 6; side++)
            {
                var near = Neighbour(stack[i], side);

                if (seen[near] == look || !taken[near] || colors[near] != colors[start])
                    continue;

                seen[near] = look;
                stack[count++] = near;
            }
        }

        return count;
    }

    private float DropLoose()
    {
        look++;
        var count = 0;

        for (var index = stride + 1; index < taken.Length - stride; index++)
        {
            // The roots of the search are the top row, indices 12 to 22 with stride 11, and
            // anchored pieces. Whatever touches them through any chain of pieces, regardless of
            // colour, stays up.
            if (taken[index] && (index <= 2 * stride || anchored[index]))
            {
                seen[index] = look;
                stack[count++] = index;
            }
        }

        for (var i = 0; i < count; i++)
        {
            for (var side = 0; side < 6; side++)
            {
                var near = Neighbour(stack[i], side);

                if (!taken[near] || seen[near] == look)
                    continue;

                seen[near] = look;
                stack[count++] = near;
            }
        }

        var gain = 0f;

        for (var index = stride + 1; index < taken.Length - stride; index++)
        {
            if (taken[index] && seen[index] != look)
                gain += Remove(index) * DropWorth;
        }

        return gain;
    }

    private int Index(Point cell) => (cell.y + 1) * stride + cell.x + 1;

    /// <summary>
    /// With stride 11, cell (3, 0) has index 15 and shift -1. Its neighbours are 3 and 4 above, 14
    /// and 16 beside it, 25 and 26 below.
    /// </summary>
    private int Neighbour(int index, int side)
    {
        // Row 0 lies at index 'stride', so odd rows of the sketch are the long ones.
        var shift = (index - 1) / stride % 2 != 0 ? -1 : 0;

        return side switch
        {
            0 => index - stride + shift,
            1 => index - stride + shift + 1,
            2 => index - 1,
            3 => index + 1,
            4 => index + stride + shift,
            _ => index + stride + shift + 1,
        };
    }

    // Rescue targets must be dug out: what lies near them is worth more.
    private static float Worth(PazzleBubble piece, ClearType clear, List<PazzleBubble> rescueTargets)
    {
        // The shorter the fuse, the more a bomb matters.
        if (piece is { isTimerBomb: true, effectOn: true })
            return 2 + 10f / Math.Max(1, piece.Timer);

        if (clear != ClearType.Rescue || rescueTargets.Count == 0)
            return piece.isTrap ? 0.3f : 1;

        if (piece.isHelp)
            return 10;

        // The worth sinks with distance towards 0.4: 1.4 at distance 1, 0.9 at 2.5. The 0.5 in the
        // divisor keeps it finite at distance 0.
        var nearest = rescueTargets.Min(other => System.Numerics.Vector2.Distance(other.Position, piece.Position));
        return 0.4f + 1.5f / (0.5f + nearest);
    }
}
