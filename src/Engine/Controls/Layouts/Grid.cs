namespace Vivevu.Engine;

/// <summary>Children of one size in rows, from the upper left to the lower right.</summary>
public class Grid : Layout
{
    public Grid() => Alignment = Corner.Top;

    public int Columns { get; set; } = 4;

    /// <summary>Each child gets this much room, and stands in its middle. Without it, the first child's size counts.</summary>
    public Vector2 CellSize { get; set; }

    /// <summary>The gap between two rows, if it isn't <see cref="Layout.Spacing"/>.</summary>
    public float? RowSpacing { get; set; }

    /// <summary>A last row that isn't full stands in the middle instead of at the left.</summary>
    public bool CentresLastRow { get; set; }

    private float RowGap => RowSpacing ?? Spacing;

    protected override Vector2 Measure(IReadOnlyList<Node> items)
    {
        if (items.Count == 0)
            return Vector2.Zero;

        var rows = (items.Count + Columns - 1) / Columns;
        return RowSize(items, Columns) + new Vector2(0, (rows - 1) * (Cell(items).Y + RowGap));
    }

    protected override void Place(IReadOnlyList<Node> items, Box box)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var cell = Cell(items);
            var (row, column) = (i / Columns, i % Columns);
            var inRow = Math.Min(items.Count - (row * Columns), Columns);
            var left = CentresLastRow ? box.Centre.X - (RowSize(items, inRow).X / 2) : box.Left;
            var corner = new Vector2(left + (column * (cell.X + Spacing)), box.Top - cell.Y - (row * (cell.Y + RowGap)));
            PutCorner(items[i], corner + ((cell - items[i].Size) / 2));
        }
    }

    private Vector2 Cell(IReadOnlyList<Node> items) => CellSize == Vector2.Zero ? items[0].Size : CellSize;

    private Vector2 RowSize(IReadOnlyList<Node> items, int count)
    {
        var cell = Cell(items);
        return new Vector2((count * (cell.X + Spacing)) - Spacing, cell.Y);
    }
}
