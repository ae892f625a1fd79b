using Vivevu.Engine;
using Vivevu.Ui.ReuseScroller;

namespace Vivevu.Ui;

/// <summary>Any number of things in rows that scroll, with a scrollbar. It makes only as many cells as one sees.</summary>
/// <example>
/// <code>
/// new RecyclingGrid&lt;UnitBubbleData, UnitCell&gt;(() => new UnitCell(), (cell, unit) => cell.Show(unit))
/// {
///     Size = new(750, 800),
///     Tapped = Choose,
///     Items = units,
/// }
/// </code>
/// </example>
public class RecyclingGrid<TItem, TCell> : BaseController<int>
    where TCell : Button
{
    private const int Columns = 5;
    private const float BarMargin = 10;

    // From the middle of a cell to the middle of the next, across and down. It suits unit cells.
    private static readonly Vector2 pitch = new(144, 148);

    private readonly Func<TCell> makeCell;
    private readonly Action<TCell, TItem> show;
    private IReadOnlyList<TItem> items = [];

    /// <param name="makeCell">Makes a new cell, with its size.</param>
    /// <param name="show">Sets all that a cell shows; it may have shown another thing before.</param>
    public RecyclingGrid(Func<TCell> makeCell, Action<TCell, TItem> show)
        : base(static () => new GridRow())
    {
        this.makeCell = makeCell;
        this.show = show;
        spacing = 0;

        // Marks reach beyond their cells.
        contentPadding = new Margins(12);
        activePadding = 12;

        // Stretched over the grid's height, the bar is so much shorter than that.
        Add(new GameScrollbar(-2 * BarMargin)
        {
            View = this,
            AnchorMin = Corner.BottomRight,
            AnchorMax = Corner.TopRight,
            Position = new(-8, 0),
        });
    }

    /// <summary>The things. Setting them shows the grid from its top; see <see cref="Replace"/>.</summary>
    public IReadOnlyList<TItem> Items
    {
        get => items;
        set => Load(value, isReset: true);
    }

    public Action<TItem>? Tapped { get; set; }

    /// <summary>Shows other things, or the same in another order, and stays where it is as far as they reach.</summary>
    public void Replace(IReadOnlyList<TItem> things)
    {
        Load(things, isReset: false);
        ScrollTo(Content.Position.Y);
    }

    /// <summary>Shows the things anew, after one of them or the choice has changed.</summary>
    public void Refresh() => ReloadData(false);

    /// <summary>The cell of the thing at an index, if that is in sight.</summary>
    public TCell? CellOf(int index)
        => index >= 0 && index < items.Count && cells.Find(row => row.dataIndex == index / Columns) is GridRow row
            ? row.Cells[index % Columns]
            : null;

    protected override float GetCellSize(int index) => pitch.Y;

    private void Load(IReadOnlyList<TItem> things, bool isReset)
    {
        items = things;
        CellData.Clear();

        for (var first = 0; first < things.Count; first += Columns)
            CellData.Add(first);

        ReloadData(isReset);
    }

    private void ScrollTo(float fromTop)
    {
        Stop();
        Content.Position = new(0, Math.Clamp(fromTop, 0, Math.Max(Content.Size.Y - Size.Y, 0)));
        Refresh();
    }

    /// <summary>One row of cells; its record is the index of its first thing.</summary>
    private sealed class GridRow : BaseCell<int>
    {
        private RecyclingGrid<TItem, TCell>? grid;
        private int first;

        public List<TCell> Cells { get; } = [];

        public override void UpdateContent(int item)
        {
            first = item;
            grid ??= Above<RecyclingGrid<TItem, TCell>>()!;

            while (Cells.Count < Columns)
                Cells.Add(MakeCell(grid, Cells.Count));

            for (var column = 0; column < Cells.Count; column++)
            {
                Cells[column].IsActive = first + column < grid.items.Count;

                if (Cells[column].IsActive)
                    grid.show(Cells[column], grid.items[first + column]);
            }
        }

        private TCell MakeCell(RecyclingGrid<TItem, TCell> owner, int column)
        {
            var cell = owner.makeCell();
            cell.Position = new((column - ((Columns - 1) / 2f)) * pitch.X, 0);
            cell.Clicked += () => owner.Tapped?.Invoke(owner.items[first + column]);
            return Add(cell);
        }
    }
}
