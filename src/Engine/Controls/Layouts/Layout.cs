namespace Vivevu.Engine;

/// <summary>
/// Keeps its active children in order. One that stretches with the layout, such as a background, is left alone.
/// Without a size of its own a layout is as large as its children need.
/// </summary>
public abstract class Layout : Node
{
    private readonly List<Node> items = [];
    private Vector2? naturalSize;

    /// <summary>The gap between two neighbours.</summary>
    public float Spacing { get; set; }

    public Margins Padding { get; set; }

    /// <summary>Where the children stand if there is room to spare; see <see cref="Corner"/>.</summary>
    public Vector2 Alignment { get; set; } = Corner.Centre;

    /// <summary>The width that was set may stay, while the height follows the children.</summary>
    public bool FitsHeight { get; set; }

    /// <summary>Off, the children stay where they are, and may be moved by others.</summary>
    public bool IsOn { get; set; } = true;

    public override void LateUpdate(float seconds) => Arrange();

    /// <summary>Puts the children in their places. It happens in each frame by itself; call it to know sizes at once.</summary>
    public void Arrange()
    {
        if (!IsOn)
            return;

        var needed = MeasureItems();
        naturalSize = needed + Padding.Size;

        if (FitsHeight)
            Size = new Vector2(Size.X, naturalSize.Value.Y);

        var room = Padding.Within(Rect);
        Place(items, new Box(room.Min + ((room.Size - needed) * Alignment), needed));
    }

    // Asked for often: each child's place depends on it.
    protected override Vector2 NaturalSize => naturalSize ??= MeasureItems() + Padding.Size;

    /// <summary>The size that the children take up together.</summary>
    protected abstract Vector2 Measure(IReadOnlyList<Node> items);

    /// <summary>Sets the places of the children in a box of the measured size.</summary>
    protected abstract void Place(IReadOnlyList<Node> items, Box box);

    /// <summary>Moves a child so that its lower left corner is at a place, seen from the layout's pivot.</summary>
    protected static void PutCorner(Node item, Vector2 place) => item.LocalPosition = place + (item.Size * item.Pivot);

    protected override void OnEnabled() => Arrange();

    // Children that came during this frame must not show in the wrong place.
    protected override void DrawAll(Canvas canvas)
    {
        Arrange();
        base.DrawAll(canvas);
    }

    private Vector2 MeasureItems()
    {
        items.Clear();

        foreach (var child in Children)
        {
            if (!child.IsActive || child.AnchorMin != child.AnchorMax)
                continue;

            (child as Layout)?.Arrange();
            items.Add(child);
        }

        return Measure(items);
    }
}
