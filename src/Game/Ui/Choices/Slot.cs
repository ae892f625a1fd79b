using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A place on paper for one thing, which can be chosen: then it glows and wears a tick.</summary>
public sealed class Slot : Toggle
{
    private readonly SlotFace face;

    public Slot(Vector2 size)
    {
        Size = size;
        face = Add(new SlotFace());
        Mark = Add(new Sprite("tick") { Anchor = Corner.TopLeft, Position = new(16, -16), Order = 1 });
    }

    /// <summary>Nothing lies here yet.</summary>
    public bool IsEmpty
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    protected override void OnClicked()
    {
        UiSound.Play(UiSound.Button);
        base.OnClicked();
    }

    protected override void ShowState()
    {
        face.Show(IsOn, IsEmpty);
        face.Grey = IsEnabled ? 0 : 1;
    }
}
