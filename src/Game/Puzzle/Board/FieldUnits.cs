namespace Vivevu.Puzzle.Board;

/// <summary>The rules measure the field in units of their own, the views in pixels.</summary>
public static class FieldUnits
{
    /// <summary>Pixels for one unit.</summary>
    public const float Pixels = 100;

    public static Vector2 ToPixels(this System.Numerics.Vector2 place) => (Vector2)place * Pixels;
}
