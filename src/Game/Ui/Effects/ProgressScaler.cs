using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Grows from one scale to another as something goes on.</summary>
public sealed class ProgressScaler : Node
{
    public Vector2 minScale { get; init; }

    public Vector2 maxScale { get; init; } = Vector2.One;

    /// <summary>From 0 to 1.</summary>
    public float progress
    {
        get;
        set
        {
            field = value;
            Scale = Vector2.Lerp(minScale, maxScale, Math.Clamp(value, 0, 1));
        }
    }
}
