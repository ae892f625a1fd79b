namespace Vivevu.Engine;

/// <summary>
/// What nodes draw on. <see cref="Place"/> and <see cref="Alpha"/> are those of the node being drawn, so everything
/// is told in its own units, seen from its pivot. It only takes notes; a painter brings them to the screen.
/// </summary>
public sealed partial class Canvas
{
    private Sheet? mask;
    private Matrix3x2 toMask;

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
        mask = null;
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

    /// <summary>
    /// Lets everything shine only as far as a picture is opaque, which is laid over a rectangle of this node.
    /// Masks don't nest.
    /// </summary>
    public void BeginMask(Picture picture, Box box)
    {
        var part = Stretch(picture.Part, picture.Size, box);

        if (!Matrix3x2.Invert(Place, out var toNode) || part.Size.X <= 0 || part.Size.Y <= 0)
            return;

        var texels = (picture.TexelMax - picture.TexelMin) / part.Size;
        var start = picture.TexelMin - (part.Min * texels);
        toMask = toNode * new Matrix3x2(texels.X, 0, 0, texels.Y, start.X, start.Y);
        mask = picture.Sheet;
    }

    public void EndMask() => mask = null;

    /// <summary>Any four corners of this node, with any part of a sheet on them.</summary>
    internal void AddQuad(Sheet sheet, in Quad quad, Vector2 texelMin, Vector2 texelMax, in Look look) => AddQuad(
        sheet,
        quad,
        new Quad(texelMin, new(texelMin.X, texelMax.Y), texelMax, new(texelMax.X, texelMin.Y)),
        look);

    internal void AddQuad(Sheet sheet, in Quad quad, in Quad texels, in Look look)
    {
        var place = Place;
        var a = place.Apply(quad.BottomLeft);
        var b = place.Apply(quad.TopLeft);
        var c = place.Apply(quad.TopRight);
        var d = place.Apply(quad.BottomRight);

        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        var limit = Clip ?? View;

        if (max.X <= limit.Left || min.X >= limit.Right || max.Y <= limit.Bottom || min.Y >= limit.Top)
            return;

        var isCut = Clip is { } clip
            && (min.X < clip.Left || max.X > clip.Right || min.Y < clip.Bottom || max.Y > clip.Top);

        var tint = look.Tint * Alpha;
        var shade = look.Shade * Alpha;

        if (Tint != Color.White)
            (tint, shade) = (tint * Tint, shade * Tint);

        shade.A = (byte)(look.Grey * 255);

        var corners = Batch.Add(sheet, mask, isCut ? Clip : null, Clip);
        corners[0] = Corner(a, texels.BottomLeft, tint, shade);
        corners[1] = Corner(b, texels.TopLeft, tint, shade);
        corners[2] = Corner(c, texels.TopRight, tint, shade);
        corners[3] = Corner(d, texels.BottomRight, tint, shade);
    }

    private QuadCorner Corner(Vector2 place, Vector2 texel, Color tint, Color shade) => new()
    {
        Place = place,
        Texel = texel,
        MaskTexel = mask is null ? default : toMask.Apply(place),
        Tint = tint,
        Shade = shade,
    };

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
