using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A place on paper for one thing, which can be chosen: then it glows and wears a tick.</summary>
public sealed class Slot : Toggle
{
    // The glow of a chosen slot lies outside its edge.
    private const float Glow = 16;

    private readonly Sprite face;

    public Slot(Vector2 size)
    {
        Size = size;
        face = Add(new Sprite("slot") { FillsParent = true });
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
        face.Source = IsOn ? "slot_chosen" : IsEmpty ? "slot_empty" : "slot";
        face.Fill(IsOn ? -Glow : 0);
        face.Grey = IsEnabled ? 0 : 1;
    }
}
