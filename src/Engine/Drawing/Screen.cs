namespace Vivevu.Engine;

/// <summary>
/// How the game lies in its window: always 750 units wide and at least 1334 high. A taller window shows more of
/// it, up to the shape of the tallest phones; what is left over becomes a frame round the game.
/// </summary>
public sealed class Screen
{
    public const float Width = 750;
    public const float Height = 1334;
    public const float MostHeight = 1667;

    public Screen(int pixelWidth = 750, int pixelHeight = 1334) => Fit(pixelWidth, pixelHeight);

    /// <summary>The game's own area in units. Its lower left corner is 0, 0.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>All that the window shows, the frame round the game included.</summary>
    public Box View { get; private set; }

    public float PixelsPerUnit { get; private set; }

    public void Fit(int pixelWidth, int pixelHeight)
    {
        var pixels = new Vector2(Math.Max(pixelWidth, 1), Math.Max(pixelHeight, 1));
        PixelsPerUnit = Math.Min(pixels.X / Width, pixels.Y / Height);

        var units = pixels / PixelsPerUnit;
        Size = new Vector2(Width, Math.Clamp(units.Y, Height, MostHeight));
        View = new Box((Size - units) / 2, units);
    }

    /// <summary>The place in the game that lies under a pixel of the window, which counts from the upper left.</summary>
    public Vector2 ToWorld(Vector2 pixel)
        => new(View.Left + (pixel.X / PixelsPerUnit), View.Top - (pixel.Y / PixelsPerUnit));

    public Vector2 ToPixel(Vector2 place)
        => new((place.X - View.Left) * PixelsPerUnit, (View.Top - place.Y) * PixelsPerUnit);
}
