using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below anything: tells when that is held down for a while, and when it is let go again.</summary>
public sealed class LongPressUI : Node
{
    private float timer;
    private bool isPress;
    private bool isLongPress;

    public float longPressTime { get; init; } = 0.5f;

    public Action? onLongPress { get; set; }

    public Action? onEndLongPress { get; set; }

    public void SetOnLongPress(Action? eventData) => onLongPress += eventData;

    public override void Update(float seconds)
    {
        if (!isPress || isLongPress)
            return;

        timer += GameTime.Step;

        if (timer < longPressTime - 0.0001f)
            return;

        // What was held is no click any more.
        World!.Input.Pointer.SpoilClick();
        isLongPress = true;
        UiSound.Play(UiSound.Button);
        onLongPress?.Invoke();
    }

    protected override void OnCreated()
    {
        var touch = Parent!.Touch;
        touch.CanBeHeld = true;
        touch.Down += _ => (isPress, timer) = (true, 0);
        touch.Up += _ => End();
        touch.Left += _ => End();
    }

    protected override void OnDisabled() => End();

    private void End()
    {
        var wasLong = isLongPress;
        isPress = isLongPress = false;

        if (wasLong)
            onEndLongPress?.Invoke();
    }
}
