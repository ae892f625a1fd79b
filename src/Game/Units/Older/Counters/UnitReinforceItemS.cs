/*
 * Shows a material's picture, which can't be tapped, with a used count that setData pads to three
 * digits, so 7 reads "x007" while 1200 stays "x1200".
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A material with how many of it are used.</summary>
public sealed class UnitReinforceItemS : ItemCell
{
    private readonly Label countText;

    public UnitReinforceItemS()
        : base(new(112))
    {
        IsTouchable = false;
        countText = Add(new Label("", TextStyles.NoteOutlined) { Anchor = Corner.Bottom, Position = new(0, 20) });
    }

    public void setData(int itemId, int count)
    {
        Show(PresentType.ItemUnit, itemId);
        countText.Text = $"x{count:000}";
    }
}
