using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>Below anything: calls back in every frame in which that is held down under the finger.</summary>
public sealed class PushingEventHandrer : Node
{
    private bool isPress;
    private bool isPush;

    public Action? onPushing { get; set; }

    public override void Update(float seconds)
    {
        if (isPress && isPush)
            onPushing?.Invoke();
    }

    protected override void OnCreated()
    {
        var touch = Parent!.Touch;
        touch.Down += _ => isPress = isPush = true;
        touch.Up += _ => isPress = isPush = false;
        touch.Entered += _ => isPush = isPress;
        touch.Left += _ => isPush = false;
    }

    protected override void OnDisabled() => isPress = isPush = false;
}
