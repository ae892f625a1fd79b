using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below a badge: lets it pulse without an end, from the moment when it first shows.</summary>
public sealed class NotificationAnim : Node
{
    private const float Largest = 1.5f;
    private const float PulseTime = 1;

    private Vector2? usual;

    /// <summary>What must show at that moment; the badge itself, unless another is named.</summary>
    public Node? obj { get; init; }

    protected override void OnStarted()
    {
        if ((obj ?? Parent) is { IsLive: true })
            usual = Parent!.Scale;

        Pulse();
    }

    protected override void OnEnabled() => Pulse();

    private void Pulse()
    {
        this.StopMotions();

        if (usual is { } scale)
            this.Change(PulseTime, share => Parent!.Scale = scale * MathHelper.Lerp(Largest, 1, share), Ease.InOutSine).Swinging();
    }
}
