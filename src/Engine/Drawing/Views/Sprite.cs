namespace Vivevu.Engine;

/// <summary>
/// Shows a picture, by its name. It is as large as the picture until it is given a size; then the picture is
/// stretched, and one with borders keeps them.
/// </summary>
public class Sprite : Node
{
    private string? source;
    private Picture? picture;
    private int seenVersion = -1;

    public Sprite(string? source = null)
    {
        this.source = source;

        if (Picture is { } found)
            Pivot = found.Pivot;
    }

    /// <summary>The picture's name, or none to show nothing.</summary>
    public string? Source
    {
        get => source;
        set
        {
            if (source == value)
                return;

            source = value;
            picture = null;
            seenVersion = -1;
        }
    }

    /// <summary>How much of the picture shows, from 0 to 1; see <see cref="Filling"/>.</summary>
    public float Amount { get; set; } = 1;

    public Filling Filling { get; set; }

    /// <summary>Repeats the picture in its own size instead of stretching it.</summary>
    public bool IsTiled { get; set; }

    /// <summary>How the picture lies in a rectangle that has another shape.</summary>
    public Fit Fit { get; set; }

    public bool IsFlippedX { get; set; }

    public bool IsFlippedY { get; set; }

    /// <summary>Adds the picture to what is behind it, as glows and sparks do.</summary>
    public bool IsLight { get; set; }

    /// <summary>From 0, in colour, to 1, all grey.</summary>
    public float Grey { get; set; }

    /// <summary>From 0 to 1, where only the shape is left, in the colour of the tint: a flash.</summary>
    public float Bleach { get; set; }

    /// <summary>The picture itself, or none while no set has the name.</summary>
    public Picture? Picture
    {
        get
        {
            // A picture that was found stays, even if its set has left by now.
            if (picture is null && source is not null && seenVersion != Pictures.Shared.Version)
            {
                seenVersion = Pictures.Shared.Version;
                picture = Pictures.Shared.Find(source);
            }

            return picture;
        }
    }

    protected override Vector2 NaturalSize => Picture?.Size ?? Vector2.Zero;

    public override void Draw(Canvas canvas)
    {
        if (Picture is not { } shown)
            return;

        var look = new Look(Tint, Grey: Grey);

        if (Bleach > 0)
            look = look.Bleached(Bleach);

        if (IsLight)
            look = look.AsLight();

        var place = canvas.Place;
        var box = Place(Rect, shown.Size);

        if (IsFlippedX || IsFlippedY)
        {
            var centre = box.Centre;
            var (x, y) = (IsFlippedX ? -1 : 1, IsFlippedY ? -1 : 1);
            canvas.Place = new Matrix3x2(x, 0, 0, y, centre.X - (x * centre.X), centre.Y - (y * centre.Y)) * place;
        }

        if (IsTiled)
            canvas.DrawTiled(shown, box, look);
        else if (Amount < 1)
            canvas.DrawFilled(shown, box, Amount, Filling, look);
        else
            canvas.Draw(shown, box, look);

        canvas.Place = place;
    }

    private protected override string? MissingPicture() => Picture is null ? source : null;

    private Box Place(Box box, Vector2 size)
    {
        if (Fit == Fit.Stretch || size.X <= 0 || size.Y <= 0)
            return box;

        var (wide, high) = (box.Size.X / size.X, box.Size.Y / size.Y);
        size *= Fit == Fit.Inside ? Math.Min(wide, high) : Math.Max(wide, high);
        return new Box(box.Centre - (size / 2), size);
    }
}
