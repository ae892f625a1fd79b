/*
 * Offers a single sort key, picked in a second popup, and two direction buttons. The key button
 * leaves setSortFirst in UnitVartial.FchangButton and opens PopupUnitSortSelect, which calls it
 * with the chosen key and closes. The base class's setEnd then stores the result.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>
/// The short way to sort: rarities and one key. Choosing a direction confirms.
/// No button leads here; the game uses <see cref="PopupUnitArray"/>.
/// </summary>
[Template("Unit_Array_Top")]
public sealed class PopupUnitArrayTop : UnitFilterPopup
{
    private readonly GameButton buttonSortText;
    private readonly OptionButton[] orders;

    public PopupUnitArrayTop()
        : base("並びかえ")
    {
        buttonSortText = new GameButton("", ButtonTone.Indigo, () => openSortDetailPopup(0)) { Name = "first_key", Size = new(260, 76) };
        orders =
        [
            .. Enumerable.Range(0, 2).Select(at => new OptionButton(UnitVartial.getOrderText(at), () => changeOrderFirstAndSetEnd(at))),
        ];
        AddSection("並び順", new Row { Spacing = 10, Children = [buttonSortText, .. orders] });
        AddSection("レアリティ", RarityRow);
    }

    public void openSortDetailPopup(int key)
    {
        // Key 0, the first, is the only one this popup edits; other values do nothing.
        if (key != 0)
            return;

        UnitVartial.FchangButton = setSortFirst;
        PopupManager.Show<PopupUnitSortSelect>();
    }

    public void setSortFirst(int key)
    {
        UnitVartial.arrayType = key;
        Show();
    }

    public void changeOrderFirstAndSetEnd(int order)
    {
        // Set before setEnd, which passes orderFirst on to the store.
        orderFirst = order != 0;
        Show();
        setEnd();
    }

    /// <summary>
    /// Starting without a second key means that confirming here also clears one stored earlier.
    /// </summary>
    protected override (int Key, bool IsDescending) SecondKey() => (NoKey, false);

    protected override void Show()
    {
        base.Show();
        buttonSortText.Text = UnitVartial.getSortText(UnitVartial.arrayType);
        (orders[0].IsChosen, orders[1].IsChosen) = (!orderFirst, orderFirst);
    }
}
