namespace Vivevu.Engine;

/// <summary>A node that a motion moves: a picture, a particle emitter, or a bare joint.</summary>
public sealed record MotionPart(string Name)
{
    /// <summary>The number of the part that this one hangs on; -1 for the motion itself.</summary>
    public int Parent { get; init; } = -1;

    /// <summary>The picture's name; "none" leaves a place for one that the game fills in.</summary>
    public string? Picture { get; init; }

    public string? Text { get; init; }

    public float FontSize { get; init; } = 42;

    /// <summary>The colour of the line round the letters, if there is one.</summary>
    public Color? Outline { get; init; }

    /// <summary>The size if it isn't the picture's own.</summary>
    public Vector2? Size { get; init; }

    public Vector2? Pivot { get; init; }

    public Vector2 Position { get; init; }

    public Vector2 Scale { get; init; } = Vector2.One;

    public float Turn { get; init; }

    public float Alpha { get; init; } = 1;

    public Color Tint { get; init; } = Color.White;

    /// <summary>Adds light to what is behind it.</summary>
    public bool IsLight { get; init; }

    public ParticleStyle? Sparks { get; init; }
}
