/*
 * Drives one property of its parent node from a start to a goal each time it is enabled. OnEnabled
 * fixes the start, shows it at once and begins the first round after the delay; the end of each
 * round either settles on the goal or starts the next one. Current maps the chosen method onto the
 * parent's property, so the vector methods share one interpolation. Disabling stops the running
 * round and leaves the parent where it then stands.
 */
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below anything: moves, turns, scales or tints that whenever it appears.</summary>
/// <example>
/// <code>
/// button.Add(new AutoTween(AutoTween.Method.ScaleTo) { vecFrom = Vector2.One, vecTo = new(1.05f), loopType = AutoTween.Loop.PingPong });
/// </code>
/// </example>
public sealed class AutoTween(AutoTween.Method methodType) : Node
{
    /// <summary>
    /// The latest round; each new round replaces it, so OnDisabled stops the one that is running.
    /// </summary>
    private Tween? tween;

    public enum Method
    {
        ColorToSprite,
        ColorToUI,
        MoveToWorld,
        MoveToLocal,
        MoveToUI,
        RotateTo,
        ScaleTo,
    }

    public enum Loop
    {
        None,
        Loop,
        PingPong,
    }

    /// <summary>Starts from what the parent shows instead of the given start.</summary>
    public bool isFromInCurrent { get; init; }

    /// <summary>A place, a scale, or a rotation in degrees as x.</summary>
    public Vector2 vecFrom { get; init; }

    public Vector2 vecTo { get; init; }

    public Color colFrom { get; init; } = Color.White;

    public Color colTo { get; init; } = Color.White;

    public Easing easeType { get; init; } = Ease.Linear;

    public Loop loopType { get; init; }

    public float time { get; init; } = 1;

    public float delay { get; init; }

    /// <summary>Runs at the end, and after each round of a loop.</summary>
    public Action? onEndTween { get; set; }

    protected override void OnEnabled()
    {
        var isColour = methodType is Method.ColorToSprite or Method.ColorToUI;
        // Read anew at each enabling, so with isFromInCurrent a run that was cut short goes on
        // from where the parent stands now.
        var colTmp = isFromInCurrent ? Parent!.Tint : colFrom;
        var vecTmp = isFromInCurrent ? Current : vecFrom;
        Apply(0);
        Round(isBack: false).Delayed(delay);

        // The way back eases 1 - share and so retraces the same curve: a quarter into it, 0.75
        // goes into easeType. The delay belongs to the first round alone.
        Tween Round(bool isBack) => tween = this.Change(time, share => Apply(easeType(isBack ? 1 - share : share)), Ease.Linear)
            .Then(() => End(isBack));

        void Apply(float share)
        {
            if (isColour)
                Parent!.Tint = Color.Lerp(colTmp, colTo, share);
            else
                Current = vecTmp + ((vecTo - vecTmp) * share);
        }

        void End(bool wasBack)
        {
            // Some easings end elsewhere.
            if (loopType == Loop.None)
                Apply(1);
            else
                Round(isBack: loopType == Loop.PingPong && !wasBack);

            // Comes after the next round has started, so a handler that disables this node stops
            // that round too.
            onEndTween?.Invoke();
        }
    }

    protected override void OnDisabled() => tween?.Stop();

    private Vector2 Current
    {
        get => methodType switch
        {
            Method.MoveToWorld => Parent!.WorldPosition,
            Method.MoveToLocal => Parent!.LocalPosition,
            Method.MoveToUI => Parent!.Position,
            Method.RotateTo => new(Parent!.Rotation, 0),
            _ => Parent!.Scale,
        };

        set
        {
            switch (methodType)
            {
                case Method.MoveToWorld:
                    Parent!.WorldPosition = value;
                    break;
                case Method.MoveToLocal:
                    Parent!.LocalPosition = value;
                    break;
                case Method.MoveToUI:
                    Parent!.Position = value;
                    break;
                case Method.RotateTo:
                    Parent!.Rotation = value.X;
                    break;
                default:
                    Parent!.Scale = value;
                    break;
            }
        }
    }
}
