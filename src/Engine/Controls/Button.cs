namespace Vivevu.Engine;

/// <summary>
/// Something to press. It gives way under the finger; what it looks like is up to its children,
/// or to a subclass that follows <see cref="IsPressed"/> and <see cref="IsEnabled"/> in <see cref="ShowState"/>.
/// </summary>
public class Button : Node
{
    // A finger rolls a little while it presses, and the face grows smaller under it.
    private const float PressedMargin = 24;

    private readonly PressMotion motion = new();
    private bool isEnabled = true;
    private bool isHeld;

    public Button(Action? clicked = null)
    {
        Clicked = clicked;
        Touch.Down = _ => SetPressed(isHeld = isEnabled);
        Touch.Up = _ => SetPressed(isHeld = false);
        Touch.Left = _ => SetPressed(false);
        Touch.Entered = _ => SetPressed(isHeld && isEnabled);
        Touch.Clicked = _ => Click();
    }

    public Action? Clicked { get; set; }

    /// <summary>Off, the button still catches touches, but doesn't answer.</summary>
    public bool IsEnabled
    {
        get => isEnabled;
        set
        {
            if (isEnabled == value)
                return;

            isEnabled = value;

            if (!value)
                SetPressed(false);

            ShowState();
        }
    }

    /// <summary>Whether a finger holds the button down right now.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>Does what a click does, if the button is enabled.</summary>
    public void Click()
    {
        if (isEnabled)
            OnClicked();
    }

    public override void Update(float seconds) => motion.Advance(GameTime.Step);

    protected virtual void OnClicked() => Clicked?.Invoke();

    /// <summary>Runs after each change of <see cref="IsPressed"/> and <see cref="IsEnabled"/>.</summary>
    protected virtual void ShowState()
    {
    }

    protected override bool Covers(Vector2 place) => Rect.Grow(IsPressed ? PressedMargin : 0).Contains(place);

    protected override void OnDisabled()
    {
        SetPressed(isHeld = false);
        motion.Reset();
    }

    protected override void DrawAll(Canvas canvas)
    {
        if (motion.Scale != 1)
        {
            var centre = Rect.Centre;
            canvas.Place = Matrix3x2.CreateScale(motion.Scale, new System.Numerics.Vector2(centre.X, centre.Y)) * canvas.Place;
        }

        base.DrawAll(canvas);
    }

    private void SetPressed(bool value)
    {
        if (IsPressed == value)
            return;

        IsPressed = value;

        if (value)
            motion.Press();
        else
            motion.Release();

        ShowState();
    }
}
