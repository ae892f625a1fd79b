using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Vivevu.Engine;

/// <summary>
/// What nodes draw on. <see cref="Place"/> and <see cref="Alpha"/> are those of the node being drawn, so everything
/// is told in its own units, seen from its pivot. It only takes notes; a painter brings them to the screen.
/// </summary>
public sealed partial class Canvas
{
    private readonly TileQuads tiles = new();

    /// <summary>From the node's own units into those of the world.</summary>
    public Matrix3x2 Place { get; set; } = Matrix3x2.Identity;

    /// <summary>The opacity that the node and all above it add up to.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Multiplies the colours of all that is drawn. Whoever sets it puts the old one back.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Screen pixels for one unit of the world; letters are made as fine as that.</summary>
    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>What the screen shows, in world units.</summary>
    public Box View { get; private set; } = new(Vector2.Zero, new(750, 1334));

    /// <summary>The world's part outside of which nothing is drawn, or none.</summary>
    public Box? Clip { get; private set; }

    /// <summary>How many quads the frame holds so far.</summary>
    public int Quads => Batch.Count;

    internal QuadBatch Batch { get; } = new();

    /// <summary>Forgets the last frame.</summary>
    public void Begin(Box view, float pixelsPerUnit)
    {
        Batch.Clear();
        View = view;
        PixelsPerUnit = pixelsPerUnit;
        Place = Matrix3x2.Identity;
        Alpha = 1;
        Tint = Color.White;
        Clip = null;
    }

    /// <summary>
    /// Lets nothing be drawn outside of a rectangle of this node, nor outside of the clip that holds already.
    /// Returns the old clip, to be handed to <see cref="EndClip"/>.
    /// </summary>
    public Box? BeginClip(Box box)
    {
        var old = Clip;
        var bounds = Bounds(box);
        Clip = old is { } outer ? bounds.Intersect(outer) : bounds;
        return old;
    }

    public void EndClip(Box? old) => Clip = old;

    /// <summary>What is drawn from now on is one more tile; see <see cref="TileGroup"/>.</summary>
    internal void BeginTile() => tiles.BeginTile();

    internal void EndTiles() => tiles.HandOn(Batch);

    /// <summary>Any four corners of this node, with any part of a sheet on them.</summary>
    internal void AddQuad(Sheet sheet, in Quad quad, Vector2 texelMin, Vector2 texelMax, in Look look) => AddQuad(
        sheet,
        quad,
        new Quad(texelMin, new(texelMin.X, texelMax.Y), texelMax, new(texelMax.X, texelMin.Y)),
        look);

    internal void AddQuad(Sheet sheet, in Quad quad, in Quad texels, in Look look)
    {
        // All four corners at once: this runs for everything that shows.
        var (x, y) = Apply(Place, quad.Xs, quad.Ys);
        var limit = Clip ?? View;
        var (left, right) = (Vector128.Create(limit.Left), Vector128.Create(limit.Right));
        var (bottom, top) = (Vector128.Create(limit.Bottom), Vector128.Create(limit.Top));

        if (Vector128.LessThanOrEqualAll(x, left) || Vector128.GreaterThanOrEqualAll(x, right)
            || Vector128.LessThanOrEqualAll(y, bottom) || Vector128.GreaterThanOrEqualAll(y, top))
            return;

        var isCut = Clip is not null
            && (Vector128.LessThanAny(x, left) || Vector128.GreaterThanAny(x, right)
                || Vector128.LessThanAny(y, bottom) || Vector128.GreaterThanAny(y, top));

        var (tint, shade) = ColoursOf(look);
        var corners = tiles.IsOpen ? tiles.Add(sheet, Clip, isCut) : Batch.Add(sheet, Clip, isCut);
        corners[0].Set(new(x[0], y[0]), texels.BottomLeft, tint, shade);
        corners[1].Set(new(x[1], y[1]), texels.TopLeft, tint, shade);
        corners[2].Set(new(x[2], y[2]), texels.TopRight, tint, shade);
        corners[3].Set(new(x[3], y[3]), texels.BottomRight, tint, shade);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static (Vector128<float> X, Vector128<float> Y) Apply(in Matrix3x2 matrix, Vector128<float> x, Vector128<float> y) => (
        (x * matrix.M11) + (y * matrix.M21) + Vector128.Create(matrix.M31),
        (x * matrix.M12) + (y * matrix.M22) + Vector128.Create(matrix.M32));

    private (Color Tint, Color Shade) ColoursOf(in Look look)
    {
        var (tint, shade) = (look.Tint, look.Shade);

        if (Alpha != 1)
            (tint, shade) = (tint * Alpha, shade * Alpha);

        if (Tint != Color.White)
            (tint, shade) = (tint * Tint, shade * Tint);

        shade.A = (byte)(look.Grey * 255);
        return (tint, shade);
    }

    /// <summary>The upright rectangle of the world that holds a rectangle of this node.</summary>
    private Box Bounds(Box box)
    {
        var place = Place;
        var a = place.Apply(box.Min);
        var b = place.Apply(new Vector2(box.Left, box.Top));
        var c = place.Apply(box.Max);
        var d = place.Apply(new Vector2(box.Right, box.Bottom));

        return Box.FromCorners(
            Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
