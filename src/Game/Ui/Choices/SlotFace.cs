using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>The paper of a slot, which fills its parent. While it is chosen it glows.</summary>
public sealed class SlotFace : Sprite
{
    // The glow lies outside the slot's edge.
    private const float Glow = 16;

    public SlotFace()
        : base("slot")
        => FillsParent = true;

    public void Show(bool isChosen, bool isEmpty = false)
    {
        Source = isChosen ? "slot_chosen" : isEmpty ? "slot_empty" : "slot";
        Fill(isChosen ? -Glow : 0);
    }
}
