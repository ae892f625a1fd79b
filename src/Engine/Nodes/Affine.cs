namespace Vivevu.Engine;

/// <summary>Places in the plane: what <see cref="Matrix3x2"/> lacks for the game's own vectors.</summary>
public static class Affine
{
    public static Vector2 Apply(this in Matrix3x2 matrix, Vector2 point) => new(
        (point.X * matrix.M11) + (point.Y * matrix.M21) + matrix.M31,
        (point.X * matrix.M12) + (point.Y * matrix.M22) + matrix.M32);
}
