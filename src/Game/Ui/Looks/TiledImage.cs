using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// Repeats its picture in rows and columns, such as the stars of a rarity. Its size is that of one tile, and its pivot
/// says which way the tiles grow.
/// </summary>
public class TiledImage(string picture) : Sprite(picture)
{
    public Vector2 space { get; set; }

    public int tileCountX { get; set; } = 1;

    public int tileCountY { get; set; } = 1;

    /// <summary>Draws the tiles from the far end, which shows where they overlap.</summary>
    public bool flipX { get; set; }

    /// <inheritdoc cref="flipX"/>
    public bool flipY { get; set; }

    public override void Draw(Canvas canvas)
    {
        if (Picture is not { } shown)
            return;

        var size = Size;
        var look = new Look(Tint, Grey: Grey);

        for (var row = 0; row < tileCountY; row++)
        {
            for (var column = 0; column < tileCountX; column++)
            {
                var tile = new Vector2(flipX ? tileCountX - 1 - column : column, flipY ? tileCountY - 1 - row : row);
                canvas.Draw(shown, new Box(CentreOf(tile) - (size / 2), size), look);
            }
        }
    }

    /// <summary>The middle of a tile, counted from the lower left, seen from the pivot.</summary>
    protected Vector2 CentreOf(Vector2 tile)
    {
        var step = Size + space;
        var first = (-step * Pivot * new Vector2(tileCountX - 1, tileCountY - 1)) - (Size * (Pivot - new Vector2(0.5f)));
        return first + (step * tile);
    }
}
