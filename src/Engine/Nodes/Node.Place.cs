namespace Vivevu.Engine;

/// <summary>Where a node is: a rectangle tied to its parent's by two anchors, turned and scaled about its pivot.</summary>
public partial class Node
{
    private int order;
    private Vector2 sizeDelta;
    private bool hasOwnSize;

    /// <summary>The part of the parent's rectangle that this one holds on to, each from 0 to 1.</summary>
    public Vector2 AnchorMin { get; set; } = Corner.Centre;

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax { get; set; } = Corner.Centre;

    /// <summary>Ties the node to one point of its parent; see <see cref="Corner"/>.</summary>
    public Vector2 Anchor
    {
        get => AnchorMin;
        set => AnchorMin = AnchorMax = value;
    }

    /// <summary>The point of the own rectangle that <see cref="Position"/> speaks of, and about which it turns and scales.</summary>
    public Vector2 Pivot { get; set; } = Corner.Centre;

    /// <summary>From the anchor to the pivot, in units of the parent; y goes up.</summary>
    public Vector2 Position { get; set; }

    /// <summary>
    /// How much larger the rectangle is than the part of the parent between its anchors. Until it is set,
    /// the node is as large as what it shows: a picture or a text.
    /// </summary>
    public Vector2 SizeDelta
    {
        get => hasOwnSize ? sizeDelta : NaturalSize;
        set
        {
            sizeDelta = value;
            hasOwnSize = true;
        }
    }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, against the clock.</summary>
    public float Rotation { get; set; }

    /// <summary>Higher orders are drawn and touched in front of lower ones, whatever their place among the siblings.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;

            order = value;
            Parent?.children.Reorder();
        }
    }

    /// <summary>Width and height. Setting it keeps the anchors and the pivot's place.</summary>
    public Vector2 Size
    {
        get => AnchorMin == AnchorMax ? SizeDelta : SizeDelta + ((AnchorMax - AnchorMin) * ParentSize);
        set => SizeDelta = AnchorMin == AnchorMax ? value : value - ((AnchorMax - AnchorMin) * ParentSize);
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => Position - (SizeDelta * Pivot);
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            Position += change * (Vector2.One - Pivot);
        }
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => Position + (SizeDelta * (Vector2.One - Pivot));
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            Position += change * Pivot;
        }
    }

    /// <summary>The own rectangle, seen from the pivot.</summary>
    public Box Rect
    {
        get
        {
            var size = Size;
            return new Box(-size * Pivot, size);
        }
    }

    /// <summary>The pivot, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => Position + AnchorPoint;
        set => Position = value - AnchorPoint;
    }

    /// <summary>The pivot's place in the world.</summary>
    public Vector2 WorldPosition
    {
        get => Parent is null ? LocalPosition : Parent.ToWorld(LocalPosition);
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>From the own units, seen from the pivot, into those of the parent.</summary>
    public Matrix3x2 LocalMatrix
    {
        get
        {
            var place = LocalPosition;

            if (Rotation == 0)
                return new Matrix3x2(Scale.X, 0, 0, Scale.Y, place.X, place.Y);

            var (sin, cos) = MathF.SinCos(Rotation * MathF.PI / 180);
            return new Matrix3x2(Scale.X * cos, Scale.X * sin, -Scale.Y * sin, Scale.Y * cos, place.X, place.Y);
        }
    }

    /// <summary>From the own units, seen from the pivot, into those of the world.</summary>
    public Matrix3x2 WorldMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;

    /// <summary>The size that the node has while nobody gave it one.</summary>
    protected virtual Vector2 NaturalSize => Vector2.Zero;

    /// <summary>Whether the node was given a size, rather than being as large as what it shows.</summary>
    protected bool HasOwnSize => hasOwnSize;

    private Vector2 ParentSize => Parent?.Size ?? Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent is null)
                return Vector2.Zero;

            var anchor = AnchorMin + ((AnchorMax - AnchorMin) * Pivot);
            return (anchor - Parent.Pivot) * Parent.Size;
        }
    }

    /// <summary>For initialisers: the node fills its parent.</summary>
    public bool FillsParent
    {
        init
        {
            if (value)
                Fill();
        }
    }

    /// <summary>Lets the node fill its parent, but for a margin on each side.</summary>
    public void Fill(float margin = 0)
    {
        AnchorMin = Corner.BottomLeft;
        AnchorMax = Corner.TopRight;
        OffsetMin = new Vector2(margin);
        OffsetMax = new Vector2(-margin);
    }

    public Vector2 ToWorld(Vector2 point) => WorldMatrix.Apply(point);

    public Vector2 ToLocal(Vector2 worldPoint)
        => Matrix3x2.Invert(WorldMatrix, out var inverse) ? inverse.Apply(worldPoint) : Vector2.Zero;
}
