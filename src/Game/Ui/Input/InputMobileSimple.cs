using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Watches the finger wherever it is: tells each movement while it is down, and a quick stroke along one axis.</summary>
public sealed class InputMobileSimple : Node
{
    private SwipeParam swipe;
    private Vector2? prevPos;
    private Vector2 startPos;
    private double limitTime;
    private bool pressing;

    /// <summary>A stroke is measured by the screen's width, or else by its height.</summary>
    public bool widthReference { get; init; } = true;

    /// <summary>The part of it that a stroke must cross.</summary>
    public float validWidth { get; init; } = Flick.Reach;

    /// <summary>Seconds in which it must end.</summary>
    public float timeout { get; init; } = Flick.Time;

    public Action<SwipeParam>? OnSwipe { get; set; }

    /// <summary>Told with the stroke's direction: left, right, up or down.</summary>
    public Action<Vector2>? OnFrick { get; set; }

    public override void Update(float seconds)
    {
        var pointer = World!.Input.Pointer;

        if (World.Scenes.Current == SceneName.Puzzle)
            return;

        if (World.Input.SecondFinger is not null || pointer is { IsDown: false, WentUp: false })
        {
            EndInput();
            return;
        }

        if (pointer.WentDown)
        {
            pressing = true;
            startPos = pointer.Place;
            limitTime = World.Time.Seconds + timeout;
        }

        if (pressing && pointer.WentUp)
        {
            EndInput();
            var screen = World.Root.Size;
            var reach = (widthReference ? screen.X : screen.Y) * validWidth;

            if (World.Time.Seconds < limitTime && Flick.DirectionOf(pointer.Place - startPos, reach) is { } direction)
                OnFrick?.Invoke(direction);
        }

        if (pressing)
            Follow(pointer.Place);
    }

    /// <summary>Forgets the stroke that has begun.</summary>
    public void EndInput()
    {
        pressing = false;
        swipe = default;
        prevPos = null;
    }

    protected override void OnEnabled() => EndInput();

    private void Follow(Vector2 place)
    {
        if (prevPos is { } before && before != place)
        {
            swipe = new SwipeParam(place, before, before - place, swipe.length + Vector2.Distance(place, before));
            OnSwipe?.Invoke(swipe);
        }

        prevPos = place;
    }

    /// <param name="point">Where the finger is.</param>
    /// <param name="prev">Where it was.</param>
    /// <param name="dist">The way back.</param>
    /// <param name="length">The whole way since it came down.</param>
    public readonly record struct SwipeParam(Vector2 point, Vector2 prev, Vector2 dist, double length);
}
