using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>The paper of one slot with its number; what stands on it changes with the slot's state.</summary>
public sealed class MixSlotFrame : Sprite
{
    private readonly Sprite number;
    private Node? panel;

    public MixSlotFrame(int slot)
        : base("row")
    {
        Size = new(722, 152);
        number = Add(new Sprite("mix_number")
        {
            Name = "Image_Slot_Number",
            Anchor = Corner.Left,
            Position = new(44, 1),
            Children = [new Label($"{slot + 1}", TextStyles.Body.In(Color.White))],
        });
    }

    public void Show(Node contents, bool isLocked = false)
    {
        Clear();
        Source = isLocked ? "row_off" : "row";
        number.Alpha = isLocked ? 0.6f : 1;
        panel = Add(contents);
    }

    public void Clear()
    {
        panel?.IsActive = false;
        panel?.Destroy();
        panel = null;
    }
}
