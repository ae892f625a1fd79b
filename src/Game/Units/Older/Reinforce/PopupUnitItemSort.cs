/*
 * Lets the player choose order, direction and filter for the materials grid. Each tap writes to
 * the live UnitReinforce and then repaints the buttons from it, so the popup keeps no choice of
 * its own. The grid itself follows in setEnd, which calls sortData. Without a live screen the taps
 * change nothing.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Order and filter of the older screen's materials. It writes straight into that screen; confirming lays it out anew.</summary>
[Template("Unit_ItemSort")]
public sealed class PopupUnitItemSort : ColumnPopup
{
    private readonly OptionButton[] buttonSort;
    private readonly FilterButton[] filterIMG;
    private readonly GameButton buttonOrderText;

    public PopupUnitItemSort()
        : base("並びかえ", hasClose: true)
    {
        buttonSort =
        [
            new OptionButton("入手順", () => sortButtonClick(UnitReinforce.ITEM_SORT.DATE)),
            new OptionButton("レア順", () => sortButtonClick(UnitReinforce.ITEM_SORT.RARE)),
        ];

        buttonOrderText = new GameButton("", ButtonTone.Indigo, orderButtonClick) { Name = "order", Size = new(180, 76) };
        // The index is added to EXP, so the words must keep the order of the enum: 0 gives EXP, 1
        // gives SKILL_EXP.
        filterIMG = FilterButton.ForWords(["レベルの素", "スキルの素"], at => filterButtonClick(UnitReinforce.ITEM_FILTER.EXP + at));
        AddSection("並び順", new Row { Spacing = 10, Children = [.. buttonSort, buttonOrderText] });
        AddSection("しぼりこみ", new Row { Spacing = 10, Children = [.. filterIMG] });
        Buttons.Add("決定", ButtonTone.Jade, setEnd);
    }

    private static UnitReinforce? Screen => UnitReinforce.instance;

    public void sortButtonClick(UnitReinforce.ITEM_SORT key)
    {
        Screen?.sortInfo = key;
        updateButtonState();
    }

    public void filterButtonClick(UnitReinforce.ITEM_FILTER filter)
    {
        // One filter holds at a time: tapping the one that holds clears it, tapping the other
        // replaces it.
        Screen?.filterInfo = Screen.filterInfo == filter ? UnitReinforce.ITEM_FILTER.NO_SET : filter;
        updateButtonState();
    }

    public void orderButtonClick()
    {
        Screen?.order ^= true;
        updateOrderButtonText();
    }

    public void setEnd()
    {
        Screen?.updateSortTextInfo();
        Screen?.sortData();
        Close();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        updateButtonState();
        updateOrderButtonText();
    }

    private void updateButtonState()
    {
        // NO_SET thus counts as the order by date, as it does in UnitItemCompare.
        var isByRarity = Screen?.sortInfo == UnitReinforce.ITEM_SORT.RARE;

        // The chosen button is the disabled one, so each line sets one button's mark and the
        // other's enabling from the same test.
        buttonSort[0].IsChosen = buttonSort[1].IsEnabled = !isByRarity;
        buttonSort[1].IsChosen = buttonSort[0].IsEnabled = isByRarity;
        filterIMG[0].Hides = Screen?.filterInfo == UnitReinforce.ITEM_FILTER.EXP;
        filterIMG[1].Hides = Screen?.filterInfo == UnitReinforce.ITEM_FILTER.SKILL_EXP;
    }

    private void updateOrderButtonText() => buttonOrderText.Text = UnitVartial.getOrderText(Screen is { order: true } ? 1 : 0);
}
