using System.Collections;
using System.Numerics;

namespace Vivevu.Rules.Puzzle;

/// <summary>The board of one stage: its cells, and the entrance to all rules that work on them.</summary>
public sealed partial class PazzleArray
{
    private readonly PazzleManager stage;
    private readonly List<PazzleBubble?[]> listBubbles = [];
    private BoardGeometry geometry = new(Const.maxWidth);

    public PazzleArray(PazzleManager stage)
    {
        this.stage = stage;
        match = new BoardMatch(this, stage);
        fall = new BoardFall(this);
        window = new BoardWindow(this);
        judge = new ClearJudge(this, stage);
        nearEffects = new NearEffects(this, stage);
        fixedPieces = new FixedPieces(this);
        areaEffects = new AreaEffects(this, stage);
        changingPieces = new ChangingPieces(this, stage);
        chains = new ChainLines(this, stage);
        ivies = new IvyRows(this, stage);
        ufos = new UfoHops(this, stage);
        gears = new Gears(this, stage);
        tunnels = new Tunnels(this, stage);
        balloons = new Balloons(this, stage);
        iceField = new IceField(this, stage);
    }

    public PazzleBubbleAnimParam bubble_anim { get; } = new();

    /// <summary>Cells of a long row.</summary>
    public int StageMaxWidth
    {
        get => geometry.Width;
        set => geometry = new BoardGeometry(value);
    }

    public float BubbleScale => geometry.BubbleScale;
    public float BubbleWidth => geometry.BubbleWidth;
    public float BubbleHeight => geometry.BubbleHeight;

    public int RowCount => listBubbles.Count;

    /// <summary>Grows with every change of cells or place, so that others know when to look again.</summary>
    public int Version { get; internal set; }

    /// <summary>The piece that was placed last; none once it is gone.</summary>
    public PazzleBubble? lastSet
    {
        get => field is { IsGone: false } ? field : null;
        set;
    }

    /// <summary>The piece that the shot struck; none if it reached the ceiling.</summary>
    public PazzleBubble? lastHit
    {
        get => field is { IsGone: false } ? field : null;
        set;
    }

    /// <summary>The landed shot has been used up in this turn.</summary>
    public bool destroy_lastset { get; set; }

    /// <summary>The shot ended on a cloud.</summary>
    public bool hit_cloud { get; set; }

    public bool isSearch { get; set; }

    /// <summary>What <see cref="GetNearPoints_Update"/> has found last.</summary>
    internal List<Point> NearPointList { get; } = [];

    /// <summary>Dropped pieces that have not burst on the floor yet.</summary>
    public int OnFallBubbleCount { get; set; }

    public PazzleBubble? this[int x, int y]
        => y >= 0 && y < listBubbles.Count && x >= 0 && x < listBubbles[y].Length ? listBubbles[y][x] : null;

    public PazzleBubble? this[Point cell] => this[cell.x, cell.y];

    /// <summary>All pieces in the order of the rules' passes: the last row first, each row from the left.</summary>
    public IEnumerable<PazzleBubble> FromBelow()
    {
        for (var y = RowCount - 1; y >= 0; y--)
        {
            for (var x = 0; x < RowLength(y); x++)
            {
                if (this[x, y] is { } piece)
                    yield return piece;
            }
        }
    }

    /// <summary>All pieces in reading order.</summary>
    public IEnumerable<PazzleBubble> FromAbove()
    {
        for (var y = 0; y < RowCount; y++)
        {
            for (var x = 0; x < RowLength(y); x++)
            {
                if (this[x, y] is { } piece)
                    yield return piece;
            }
        }
    }

    public int RowLength(int y) => geometry.RowLength(y);

    public bool HasCell(Point cell) => cell.y >= 0 && cell.y < RowCount && cell.x >= 0 && cell.x < RowLength(cell.y);

    public bool IsFree(Point cell) => HasCell(cell) && this[cell] is null;

    /// <summary>Place of a cell relative to the board, also of rows that don't exist yet.</summary>
    public Vector2 MathPosition(int x, int y) => geometry.MathPosition(x, y);

    public Vector2 GetWorldPos(int x, int y) => Position + MathPosition(x, y);

    /// <summary>The board's cells at this distance round a cell, in reading order.</summary>
    public List<Point> GetNearPoints(int x, int y, int distance)
    {
        GetNearPoints_Update(x, y, distance);
        return [.. NearPointList];
    }

    /// <summary>The same into <see cref="NearPointList"/>, for searches that ask again and again.</summary>
    internal void GetNearPoints_Update(int x, int y, int distance)
    {
        BoardGeometry.Ring(x, y, distance, NearPointList);

        for (var i = NearPointList.Count - 1; i >= 0; i--)
        {
            if (!HasCell(NearPointList[i]))
                NearPointList.RemoveAt(i);
        }
    }

    /// <summary>The pieces that touch a cell, in reading order.</summary>
    public IEnumerable<PazzleBubble> Around(Point cell)
    {
        foreach (var near in GetNearPoints(cell.x, cell.y, 1))
        {
            if (this[near] is { } piece)
                yield return piece;
        }
    }

    /// <summary>The free cell where a shot comes to rest that struck a piece, or the ceiling, at this place of the board.</summary>
    public Point? GetArrayPos(Vector2 place, PazzleBubble? near)
    {
        Point? nearest = null;
        var best = float.MaxValue;

        void Consider(Point cell)
        {
            var distance = Vector2.DistanceSquared(MathPosition(cell.x, cell.y), place);

            if (distance < best && IsFree(cell) && (near is not null || cell.y == 0 || HasNeighbour(cell)))
                (nearest, best) = (cell, distance);
        }

        if (near is not null)
        {
            GetNearPoints_Update(near.posX, near.posY, 1);

            foreach (var cell in NearPointList)
                Consider(cell);

            return nearest;
        }

        for (var y = 0; y < RowCount; y++)
        {
            for (var x = 0; x < RowLength(y); x++)
                Consider(new Point(x, y));
        }

        return nearest;
    }

    public void AddLine() => listBubbles.Add(new PazzleBubble?[RowLength(RowCount)]);

    /// <summary>Puts a piece into a cell, or empties the cell. One row always exists below a piece.</summary>
    public void SetBubble(PazzleBubble? piece, int x, int y, bool isAnim = false, bool isLastSet = true)
    {
        while (RowCount < y + 2)
            AddLine();

        listBubbles[y][x] = piece;
        Version++;

        if (piece is null)
            return;

        var from = piece.Position;
        piece.OnPazzleSet(x, y);
        piece.Position = MathPosition(x, y);

        if (isLastSet)
            lastSet = piece;

        if (isAnim)
            stage.scene.OnSlide(piece, from);
    }

    /// <summary>Makes a piece of this kind in a cell.</summary>
    public PazzleBubble Put(BubbleType kind, int x, int y)
    {
        var piece = stage.resources.CreateBubble((int)kind, MathPosition(x, y));
        SetBubble(piece, x, y);
        return piece;
    }

    public void Empty(PazzleBubble piece)
    {
        if (this[piece.posX, piece.posY] == piece)
            SetBubble(null, piece.posX, piece.posY);
    }

    /// <summary>Places the landed shot in the cell that the guide has shown; the turn follows.</summary>
    public void SetBubble(PazzleBubble shot, PazzleBubble? near, Point cell, bool isNextPhase)
    {
        SetBubble(shot, cell.x, cell.y, isAnim: true);
        lastHit = near;
        stage.clock.Start(IESetBubble(cell, isNextPhase));
    }

    /// <summary>Lets the pieces round a landing shake, the farther the less.</summary>
    public IEnumerator IESetBubble(Point cell, bool isNextPhase)
    {
        var power = 1f;
        var center = MathPosition(cell.x, cell.y);

        for (var distance = 1; distance <= 3; distance++, power *= bubble_anim.set_shake_mul)
        {
            foreach (var near in GetNearPoints(cell.x, cell.y, distance))
            {
                if (this[near] is { Lock: false } piece)
                    stage.scene.OnShake(piece, Vector2.Normalize(piece.Position - center), power);
            }
        }

        yield return bubble_anim.set_shake_all_wait;

        if (isNextPhase)
            stage.SetPhase();
    }

    /// <summary>A colour (0 to 3) that the lowest rows make easy to use, or -1 for no advice.</summary>
    public int GetEasytoConnectBubble()
    {
        var colours = new List<int>();
        var rows = 0;

        for (var y = RowCount - 2; y >= 0 && rows < 3; y--)
        {
            var before = colours.Count;

            for (var x = 0; x < RowLength(y); x++)
            {
                if (this[x, y] is { color: > 0, Lock: false } piece)
                    colours.Add(piece.color - 1);
            }

            if (colours.Count > before)
                rows++;
        }

        return stage.random.Next(100) > 69 || colours.Count == 0 ? -1 : colours[stage.random.Next(colours.Count)];
    }

    internal void RemoveLastLine() => listBubbles.RemoveAt(RowCount - 1);

    private bool HasNeighbour(Point cell)
    {
        GetNearPoints_Update(cell.x, cell.y, 1);

        foreach (var near in NearPointList)
        {
            if (this[near] is not null)
                return true;
        }

        return false;
    }
}
