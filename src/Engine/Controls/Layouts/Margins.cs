namespace Vivevu.Engine;

/// <summary>Free room inside a rectangle.</summary>
public readonly record struct Margins(float Left, float Right, float Top, float Bottom)
{
    public Margins(float all)
        : this(all, all, all, all)
    {
    }

    public Vector2 Size => new(Left + Right, Top + Bottom);

    /// <summary>What is left of a rectangle.</summary>
    public Box Within(Box box) => new(box.Min + new Vector2(Left, Bottom), Vector2.Max(box.Size - Size, Vector2.Zero));
}
