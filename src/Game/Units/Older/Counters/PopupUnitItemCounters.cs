/*
 * Fills a scrolling column with one new UnitReinforceItem per stack of unit materials whenever the
 * popup is enabled, so the totals are read anew and the counts start again from zero, as nothing
 * here stores them.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>A held counter for each material that the player has.</summary>
[Template("Unit_ItemCounters")]
public sealed class PopupUnitItemCounters : ColumnPopup
{
    private readonly ScrollColumn rows;

    public PopupUnitItemCounters()
        : base("素の かず")
    {
        rows = Body.Add(new ScrollColumn(BodyWidth, maxHeight: 730));
        Buttons.AddBack("閉じる", Close);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();

        rows.Show(ItemResources.instance!.GetItems(ItemResources.Type.Unit).Select(stack =>
        {
            var counter = new UnitReinforceItem();

            counter.init(stack.id, stack.num);
            return counter;
        }));
    }
}
