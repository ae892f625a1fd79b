namespace Vivevu.Engine;

/// <summary>
/// A window onto something larger, moved by finger and wheel. It runs on after a stroke and gives way at its ends,
/// in real time. Put what scrolls into <see cref="Content"/> and give that its size.
/// </summary>
public class ScrollView : ClipFrame
{
    // How far one notch of the wheel goes.
    private const float WheelStep = 130;

    private readonly ScrollAxis x = new();
    private readonly ScrollAxis y = new();
    private Vector2 grabbedAt;
    private Vector2 contentGrabbedAt;
    private Vector2 lastPlace;
    private bool isGrabbed;

    public ScrollView()
    {
        Touch.TakesDrag = way => Math.Abs(way.X) > Math.Abs(way.Y) ? IsHorizontal : IsVertical;
        Touch.Grabbed = Grab;
        Touch.DragBegan = BeginDrag;
        Touch.Dragged = Drag;
        Touch.DragEnded = EndDrag;
        Touch.Wheeled = notches =>
        {
            if (IsEnabled)
                Turn(notches);
        };
        Content = new Node { Name = "content" };
    }

    /// <summary>What is moved. Its size is the way that can be scrolled; it hangs on the upper left corner.</summary>
    public Node Content
    {
        get;
        init
        {
            field?.Destroy();
            field = Add(value);
            value.Anchor = value.Pivot = Corner.TopLeft;
        }
    }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>Off, the view stands still until it is switched on again or moved by code.</summary>
    public bool IsEnabled
    {
        get;
        set
        {
            field = value;

            if (value)
                return;

            IsDragged = false;
            Stop();
        }
    } = true;

    /// <summary>Off, the content stops as soon as the finger leaves it.</summary>
    public bool RunsOn { get; set; } = true;

    /// <summary>Units per second.</summary>
    public Vector2 Velocity
    {
        get => new(x.Velocity, y.Velocity);
        set => (x.Velocity, y.Velocity) = (value.X, value.Y);
    }

    public bool IsDragged { get; private set; }

    /// <summary>Raised once a frame if the content has moved, with <see cref="NormalizedPosition"/>; others may raise it too.</summary>
    public Action<Vector2>? Changed { get; set; }

    public Action? DragBegan { get; set; }

    public Action? DragEnded { get; set; }

    /// <summary>
    /// Where the window stands over the content: (0, 0) shows its lower left corner, (1, 1) the upper right one.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var content = ContentBox;
            return new(
                Share(Rect.Left, Rect.Size.X, content.Left, content.Size.X),
                Share(Rect.Bottom, Rect.Size.Y, content.Bottom, content.Size.Y));
        }

        set
        {
            var content = ContentBox;
            var hidden = Vector2.Max(content.Size - Rect.Size, Vector2.Zero);
            Content.LocalPosition += Rect.Min - (value * hidden) - content.Min;
        }
    }

    /// <inheritdoc cref="NormalizedPosition"/>
    public float VerticalPosition
    {
        get => NormalizedPosition.Y;
        set => NormalizedPosition = new Vector2(NormalizedPosition.X, value);
    }

    /// <inheritdoc cref="NormalizedPosition"/>
    public float HorizontalPosition
    {
        get => NormalizedPosition.X;
        set => NormalizedPosition = new Vector2(value, NormalizedPosition.Y);
    }

    /// <summary>The content's rectangle as it stands now, seen from the own pivot.</summary>
    protected Box ContentBox
    {
        get
        {
            var rect = Content.Rect;
            return new Box(Content.LocalPosition + (rect.Min * Content.Scale), rect.Size * Content.Scale);
        }
    }

    public void Stop()
    {
        x.Stop();
        y.Stop();
    }

    public override void LateUpdate(float seconds)
    {
        isGrabbed &= World!.Input.Pointer.IsDown;

        if (IsDragged)
        {
            x.Follow(Content.LocalPosition.X - lastPlace.X);
            y.Follow(Content.LocalPosition.Y - lastPlace.Y);
        }
        else if (!isGrabbed && IsEnabled)
        {
            var beyond = Beyond(Vector2.Zero);
            Content.LocalPosition += new Vector2(
                IsHorizontal ? x.Move(beyond.X) : 0,
                IsVertical ? y.Move(beyond.Y) : 0);
        }

        if (Content.LocalPosition == lastPlace)
            return;

        lastPlace = Content.LocalPosition;
        Changed?.Invoke(NormalizedPosition);
    }

    protected override void OnEnabled() => lastPlace = Content.LocalPosition;

    protected override void OnDisabled()
    {
        IsDragged = isGrabbed = false;
        Stop();
    }

    /// <summary>Follows the wheel, which turns only a view that is switched on.</summary>
    protected virtual void Turn(float notches)
    {
        // Content moves up when the wheel turns down, and to the left if that is the only way.
        var way = IsVertical ? new Vector2(0, y.Pushed - (notches * WheelStep)) : new Vector2(x.Pushed + (notches * WheelStep), 0);
        way -= Beyond(way);
        (x.Pushed, y.Pushed) = (way.X, way.Y);
    }

    private static float Share(float windowStart, float window, float contentStart, float content)
    {
        var hidden = content - window;
        return hidden > 0.01f ? (windowStart - contentStart) / hidden : windowStart > contentStart ? 1 : 0;
    }

    private void Grab(Pointer pointer)
    {
        // A finger that stops a running list doesn't mean the row below it.
        if (Velocity.Length() > 100)
            pointer.SpoilClick();

        Stop();
        isGrabbed = true;
    }

    private void BeginDrag(Pointer pointer)
    {
        if (!IsEnabled)
            return;

        IsDragged = true;
        Stop();
        grabbedAt = ToLocal(pointer.Place);
        contentGrabbedAt = Content.LocalPosition;
        DragBegan?.Invoke();
    }

    private void Drag(Pointer pointer)
    {
        if (!IsDragged)
            return;

        var way = ToLocal(pointer.Place) - grabbedAt;
        var goal = contentGrabbedAt + new Vector2(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);
        var beyond = Beyond(goal - Content.LocalPosition);
        var give = new Vector2(ScrollAxis.Stretch(beyond.X, Rect.Size.X), ScrollAxis.Stretch(beyond.Y, Rect.Size.Y));
        Content.LocalPosition = goal - beyond + give;
    }

    private void EndDrag(Pointer pointer)
    {
        if (!IsDragged)
            return;

        IsDragged = false;

        if (!RunsOn)
            Stop();

        DragEnded?.Invoke();
    }

    /// <summary>How far the content would leave a gap at one of its ends if it moved on; seen as a way to take back.</summary>
    private Vector2 Beyond(Vector2 move)
    {
        var content = ContentBox;
        return new Vector2(
            ScrollAxis.Beyond(content.Left + move.X, content.Size.X, Rect.Left, Rect.Size.X, restsAtStart: Content.AnchorMin.X < 1),
            ScrollAxis.Beyond(content.Bottom + move.Y, content.Size.Y, Rect.Bottom, Rect.Size.Y, restsAtStart: Content.AnchorMax.Y <= 0));
    }
}
