using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>
/// A map that is dragged with one finger, and zoomed with two or with the wheel. Limits and zoom that code sets hold
/// at once, so it may scroll the map in the same frame.
/// </summary>
public sealed class PinchScrollView : ScrollView
{
    private const float Notch = 0.12f;
    private const float WheelGlide = 0.25f;

    private float zoom;
    private float wheelGoal;
    private float startDistance;
    private float startOffset;
    private bool isHeld;
    private bool isPinching;

    // The place on the screen that stays while the player zooms; none for the middle of the view.
    private Vector2? centre;

    public PinchScrollView()
    {
        IsHorizontal = true;
        Touch.Grabbed += _ => isHeld = true;
    }

    public bool isEnablePinch { get; set; } = true;

    /// <summary>The content's scale at <see cref="offset"/> 0.</summary>
    public float minScale { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>The content's scale at <see cref="offset"/> 1.</summary>
    public float maxScale { get; set => Change(ref field, value); } = 1;

    /// <summary>The zoom that fingers gain by spreading as far as the screen is high.</summary>
    public float pinchLevel { get; set; } = 0.5f;

    /// <summary>From 0, the whole map, to 1, as near as it gets.</summary>
    public float offset
    {
        get => zoom;
        set => Change(ref zoom, wheelGoal = Math.Clamp(value, 0, 1));
    }

    public ScrollView scroll => this;

    private Vector2 ContentScale => new(MathHelper.Lerp(minScale, maxScale, zoom));

    /// <summary>The content as large as it shows now, round its middle.</summary>
    public Box GetScrollRect() => new(-ContentBox.Size / 2, ContentBox.Size);

    /// <summary>Centres the content, and lets the next zoom hold one of its places, seen from its middle.</summary>
    public void ConditionPivot(Vector2 targetPos)
    {
        Stop();
        Content.LocalPosition += Rect.Centre - ContentBox.Centre;
        centre = Content.ToWorld(Content.Rect.Centre + targetPos);
    }

    public override void Update(float seconds)
    {
        var input = World!.Input;
        isHeld &= input.Pointer.IsDown;

        if (isEnablePinch && isHeld && input.SecondFinger is { } second)
            Pinch(input.Pointer.Place, second, input.SecondWentDown || !isPinching);
        else if (input.TouchCount == 0)
            EndPinch();

        if (zoom != wheelGoal)
            zoom = Math.Abs(wheelGoal - zoom) < 0.002f ? wheelGoal : MathHelper.Lerp(zoom, wheelGoal, WheelGlide);

        ShowZoom();
    }

    protected override void OnEnabled()
    {
        Content.Scale = ContentScale;
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        EndPinch();
        base.OnDisabled();
    }

    protected override void Turn(float notches)
    {
        if (!isEnablePinch)
            return;

        centre = World!.Input.Pointer.Place;
        wheelGoal = Math.Clamp(wheelGoal + (notches * Notch), 0, 1);
    }

    private static float Gap(float start, float length, float window, float windowLength)
        => length > windowLength ? start - Math.Clamp(start, window + windowLength - length, window) : 0;

    private void Change(ref float setting, float value)
    {
        setting = value;
        ShowZoom();
    }

    private void Pinch(Vector2 first, Vector2 second, bool begins)
    {
        var distance = Vector2.Distance(first, second);

        if (begins)
        {
            (isPinching, IsEnabled) = (true, false);
            (startDistance, startOffset) = (distance, offset);

            // From afar the fingers choose where to go; from near, what is looked at stays.
            centre = offset > 0 ? null : (first + second) / 2;
        }

        offset = startOffset + (pinchLevel * (distance - startDistance) / World!.Root.Size.Y);
    }

    private void EndPinch()
    {
        if (isPinching)
            (isPinching, IsEnabled, centre) = (false, true, null);
    }

    private void ShowZoom()
    {
        var scale = ContentScale;

        if (Content.Scale == scale)
            return;

        // A map that nobody has seen yet stays on its corner.
        if (!IsLive)
        {
            Content.Scale = scale;
            return;
        }

        var held = centre is { } place ? UIHelper.ScreenToCanvasPosition(place, this) : Rect.Centre;
        Content.LocalPosition = held + ((Content.LocalPosition - held) * scale / Vector2.Max(Content.Scale, new(0.0001f)));
        Content.Scale = scale;

        var box = ContentBox;
        Content.LocalPosition -= new Vector2(
            Gap(box.Left, box.Size.X, Rect.Left, Rect.Size.X), Gap(box.Bottom, box.Size.Y, Rect.Bottom, Rect.Size.Y));

        if (!isPinching && zoom == wheelGoal)
            centre = null;
    }
}
