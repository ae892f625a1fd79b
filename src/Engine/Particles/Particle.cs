namespace Vivevu.Engine;

internal struct Particle
{
    public Vector2 Place;
    public Vector2 Speed;

    /// <summary>Less than 0 before it appears.</summary>
    public float Age;
    public float Life;

    /// <summary>The size of its burst.</summary>
    public float Scale;
    public float Size;
    public float Turn;
    public float Spin;
    public float Flutter;
    public Color Tint;
    public int Picture;
}
