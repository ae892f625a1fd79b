using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The timing of a <see cref="UXAnimation"/>; several can share one.</summary>
public sealed record UXAnimationParam
{
    /// <summary>Starts forward whenever the node is switched on, one frame late.</summary>
    public bool playOnEnable { get; init; }

    public float animTime { get; init; } = 0.3f;

    public Easing animCurve { get; init; } = Ease.Linear;
}
