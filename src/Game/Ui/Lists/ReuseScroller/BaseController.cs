using Vivevu.Engine;

namespace Vivevu.Ui.ReuseScroller;

/// <summary>
/// A list of any length that makes only as many cells as one sees. A screen derives it for its own records and
/// fills <see cref="CellData"/>.
/// </summary>
public abstract class BaseController<T> : ScrollView
{
    private readonly ObjectPool pool;
    private readonly Stack<BaseCell<T>> free = new();

    // Where each row begins, counted from the first one's edge; the last entry is the end of all rows.
    private double[] starts = [0];

    /// <param name="cellObject">Makes a new cell.</param>
    protected BaseController(Func<BaseCell<T>> cellObject)
    {
        pool = Add(new ObjectPool(cellObject) { Name = "pool" });
        Changed = _ => FillCells(mustBind: false);
    }

    public Direction scrollDirection { get; init; }

    /// <summary>The first row is at the bottom, or at the right.</summary>
    public bool scrollReverse { get; init; }

    public float defaultCellSize { get; init; } = 200;

    public float spacing { get; init; } = 20;

    public Margins contentPadding { get; init; }

    /// <summary>Cells this far outside the window stay in place.</summary>
    public float activePadding { get; init; }

    /// <summary>The records. Setting them, even the same ones, shows the list from its beginning.</summary>
    public List<T> CellData
    {
        get;
        set
        {
            field = value;
            ReloadData(true);
        }
    }

    = [];

    public ScrollView scrollRect => this;

    /// <summary>The cells that show a record now, in the records' order.</summary>
    public List<BaseCell<T>> cells { get; } = [];

    private bool IsAcross => scrollDirection == Direction.Horizontal;

    private float HeadPadding => (IsAcross, scrollReverse) switch
    {
        (false, false) => contentPadding.Top,
        (false, true) => contentPadding.Bottom,
        (true, false) => contentPadding.Left,
        (true, true) => contentPadding.Right,
    };

    /// <summary>How far the window has moved away from the content's beginning.</summary>
    private float Scrolled => (IsAcross, scrollReverse) switch
    {
        (false, false) => ContentBox.Top - Rect.Top,
        (false, true) => Rect.Bottom - ContentBox.Bottom,
        (true, false) => Rect.Left - ContentBox.Left,
        (true, true) => ContentBox.Right - Rect.Right,
    };

    /// <summary>Shows the records as they are now, from the beginning or from where the list stands.</summary>
    public void ReloadData(bool isReset)
    {
        Measure();

        if (!isReset)
        {
            FillCells(mustBind: true);
            return;
        }

        Stop();
        Content.Position = Vector2.Zero;
        FillCells(mustBind: true);
        Changed?.Invoke(NormalizedPosition);
    }

    public override void LateUpdate(float seconds)
    {
        base.LateUpdate(seconds);

        // The window may have grown, or a screen may have moved the content.
        FillCells(mustBind: false);
    }

    /// <summary>The length of a row.</summary>
    protected virtual float GetCellSize(int index) => defaultCellSize;

    protected override void OnCreated()
    {
        base.OnCreated();
        (IsHorizontal, IsVertical) = (IsAcross, !IsAcross);
        ReloadData(true);
    }

    private void Measure()
    {
        starts = new double[CellData.Count + 1];

        for (var i = 0; i < CellData.Count; i++)
        {
            var step = GetCellSize(i) + spacing;

            if (step <= 0)
                throw new InvalidOperationException($"Row {i} of {Name} has no length.");

            starts[i + 1] = starts[i] + step;
        }

        var length = (float)Math.Max(starts[^1] - spacing, 0);
        var head = scrollReverse == IsAcross ? 1 : 0;
        Content.AnchorMin = IsAcross ? new(head, 0) : new(0, head);
        Content.AnchorMax = IsAcross ? new(head, 1) : new(1, head);
        Content.Pivot = IsAcross ? new(head, 1) : new(0, head);
        Content.SizeDelta = IsAcross ? new(length + contentPadding.Size.X, 0) : new(0, length + contentPadding.Size.Y);
    }

    /// <summary>Lets each row in the window have a cell. A cell that left it goes on with another row.</summary>
    private void FillCells(bool mustBind)
    {
        // Before the list stands in its place, nobody sees it.
        if (!IsLive)
            return;

        var (first, end) = SeenRows();

        for (var i = cells.Count - 1; i >= 0; i--)
        {
            if (cells[i].dataIndex >= first && cells[i].dataIndex < end)
                continue;

            free.Push(cells[i]);
            cells.RemoveAt(i);
        }

        for (var row = first; row < end; row++)
        {
            var place = row - first;
            var isThere = place < cells.Count && cells[place].dataIndex == row;

            if (!isThere)
                cells.Insert(place, free.TryPop(out var other) ? other : pool.GetObject<BaseCell<T>>(Content)!);

            if (!isThere || mustBind)
                Bind(cells[place], row);
        }

        while (free.TryPop(out var spare))
        {
            spare.dataIndex = -1;
            pool.ReturnObject(spare);
        }
    }

    private (int First, int End) SeenRows()
    {
        var count = CellData.Count;
        var window = (IsAcross ? Size.X : Size.Y) + (activePadding * 2);
        var head = Scrolled - HeadPadding - activePadding;
        var first = Math.Clamp(Find(head) - 1, 0, count);
        var end = Math.Clamp(Find(head + window), first, count);

        // Sometimes one row more is in sight, sometimes one less; its cell stays.
        return (first, Math.Clamp(first + cells.Count, end, count));
    }

    /// <summary>The first row that begins at a place or behind it.</summary>
    private int Find(double place)
    {
        var found = Array.BinarySearch(starts, place);
        return found < 0 ? ~found : found;
    }

    private void Bind(BaseCell<T> cell, int row)
    {
        cell.dataIndex = row;
        var length = GetCellSize(row);
        var place = HeadPadding + (float)starts[row];
        var (anchorMin, anchorMax) = (Content.AnchorMin, Content.AnchorMax);
        cell.AnchorMin = anchorMin;
        cell.AnchorMax = anchorMax;

        if (IsAcross)
        {
            cell.Pivot = new(anchorMin.X, 0.5f);
            cell.SizeDelta = new(length, -contentPadding.Size.Y);
            cell.Position = new(scrollReverse ? -place : place, (contentPadding.Bottom - contentPadding.Top) / 2);
        }
        else
        {
            cell.Pivot = new(0.5f, anchorMin.Y);
            cell.SizeDelta = new(-contentPadding.Size.X, length);
            cell.Position = new((contentPadding.Left - contentPadding.Right) / 2, scrollReverse ? place : -place);
        }

        cell.UpdateContent(CellData[row]);
    }
}
