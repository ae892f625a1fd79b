namespace Vivevu.Engine;

/// <summary>
/// Keeps its active children in order. One that stretches with the layout, such as a background, is left alone.
/// </summary>
public abstract class Layout : Node
{
    private readonly List<Node> items = [];

    /// <summary>The gap between two neighbours.</summary>
    public float Spacing { get; set; }

    public Margins Padding { get; set; }

    /// <summary>Where the children stand if there is room to spare; see <see cref="Corner"/>.</summary>
    public Vector2 Alignment { get; set; } = Corner.Centre;

    /// <summary>The layout grows and shrinks with its children.</summary>
    public bool FitsWidth { get; set; }

    /// <inheritdoc cref="FitsWidth"/>
    public bool FitsHeight { get; set; }

    /// <summary>Off, the children stay where they are, and may be moved by others.</summary>
    public bool IsOn { get; set; } = true;

    public override void LateUpdate(float seconds) => Arrange();

    /// <summary>Puts the children in their places. It happens in each frame by itself; call it to know sizes at once.</summary>
    public void Arrange()
    {
        if (!IsOn)
            return;

        items.Clear();

        foreach (var child in Children)
        {
            if (!child.IsActive || child.AnchorMin != child.AnchorMax)
                continue;

            (child as Layout)?.Arrange();
            items.Add(child);
        }

        var needed = Measure(items);
        Fit(needed + Padding.Size);

        var room = Padding.Within(Rect);
        Place(items, new Box(room.Min + ((room.Size - needed) * Alignment), needed));
    }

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

    private void Fit(Vector2 size)
    {
        if (FitsWidth || FitsHeight)
            Size = new Vector2(FitsWidth ? size.X : Size.X, FitsHeight ? size.Y : Size.Y);
    }
}
