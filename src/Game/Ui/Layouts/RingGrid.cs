using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Children in a ring, evenly spaced.</summary>
public sealed class RingGrid : Layout
{
    public enum GridType
    {
        /// <summary>With the clock.</summary>
        Standerd,

        /// <summary>Against the clock.</summary>
        Reversed,

        /// <summary>By turns on either side of the first.</summary>
        Linner,
    }

    public GridType type { get; set => Change(ref field, value); }

    /// <summary>Stretches the ring to an ellipse.</summary>
    public Vector2 scale { get; set => Change(ref field, value); } = Vector2.One;

    public float radius { get; set => Change(ref field, value); } = 100;

    /// <summary>Where the first child stands, in degrees; 0 is at the top.</summary>
    public float angle { get; set => Change(ref field, value); }

    /// <summary>Brings single children nearer or further away, by their place among all children.</summary>
    public List<float> radiusOffsets { get; } = [];

    protected override Vector2 Measure(IReadOnlyList<Node> items) => scale * radius * 2;

    protected override void Place(IReadOnlyList<Node> items, Box box)
    {
        while (radiusOffsets.Count < Children.Count)
            radiusOffsets.Add(1);

        radiusOffsets.RemoveRange(Children.Count, radiusOffsets.Count - Children.Count);
        var step = 360f / Math.Max(items.Count, 1);

        for (var i = 0; i < items.Count; i++)
        {
            var steps = type switch
            {
                GridType.Standerd => i,
                GridType.Reversed => -i,
                _ => i % 2 == 1 ? -(i + 1) / 2 : i / 2,
            };
            var (x, y) = MathF.SinCos(MathHelper.ToRadians(angle + (step * steps)));
            var factor = radiusOffsets[items[i].SiblingIndex];
            items[i].LocalPosition = Rect.Centre + (new Vector2(x, y) * scale * radius * factor);
        }
    }

    private void Change<T>(ref T setting, T value)
    {
        setting = value;

        // An initialiser may not have brought the children yet.
        if (IsLive)
            Arrange();
    }
}
