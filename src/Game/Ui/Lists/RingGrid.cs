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

    public GridType type { get; set; }

    /// <summary>Stretches the ring to an ellipse.</summary>
    public Vector2 scale { get; set; } = Vector2.One;

    public float radius { get; set; } = 100;

    /// <summary>Where the first child stands, in degrees; 0 is at the top.</summary>
    public float angle { get; set; }

    /// <summary>Brings single children nearer or further away, by their place among all children.</summary>
    public List<float> radiusOffsets { get; } = [];

    protected override Vector2 Measure(IReadOnlyList<Node> items) => scale * radius * 2;

    protected override void Place(IReadOnlyList<Node> items, Box box)
    {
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
            var child = items[i].SiblingIndex;
            var factor = child < radiusOffsets.Count ? radiusOffsets[child] : 1;
            items[i].LocalPosition = Rect.Centre + (new Vector2(x, y) * scale * radius * factor);
        }
    }
}
