/*
 * Edits a sort order and filter in four fold-out choices and rows of toggle buttons. Opening a key
 * list stores its setter in UnitVartial.FchangButton; a tapped option then goes through
 * buttonClick to that setter, and AccordionAllClose folds the lists in and redraws. The keys being
 * edited are static in UnitVartial, while directions and filters are held by the base class.
 * Nothing reaches UnitResources until the base class's setEnd hands all of it over.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Two sort keys with their directions, and the filters by colour and rarity.</summary>
[Template("Unit_Array")]
public sealed class PopupUnitArray : UnitFilterPopup
{
    private const float RowPitch = 92;

    private readonly FilterButton[] buttonIMG;
    private readonly FoldOutChoice[] accordion;
    private readonly FoldOutChoice[] orderAccordion;
    private readonly AccordionShade accordionBG;

    public PopupUnitArray()
        : base("並びかえ・しぼりこみ")
    {
        string[] orders = [UnitVartial.getOrderText(0), UnitVartial.getOrderText(1)];
        // Take(NoKey) leaves the entry for no key out of the first list, so only the second key
        // can be unset. Both lists report to the same buttonClick, which cannot tell them apart by
        // itself.
        accordion =
        [
            new([.. UnitVartial.SortTexts.Take(NoKey)], 380, columns: 2, buttonClick) { Name = "first_key" },
            new(UnitVartial.SortTexts, 380, columns: 2, buttonClick) { Name = "second_key" },
        ];
        orderAccordion =
        [
            new(orders, 164, columns: 1, changeOrderFirst) { Name = "first_order" },
            new(orders, 164, columns: 1, changeOrderSecond) { Name = "second_order" },
        ];

        var keys = AddSection("並び順", new Node { Size = new(BodyWidth, (2 * RowPitch) - 12) });
        accordionBG = keys.Add(new AccordionShade(AccordionAllClose) { Anchor = Corner.Left, Order = 1 });

        // What folds out lies over the sections and buttons below.
        keys.Parent!.Order = Body.Order = 1;

        for (var row = 0; row < accordion.Length; row++)
            AddKeyRow(keys, row);

        buttonIMG = FilterButton.ForColours(68, setBubbleColor);
        AddSection("バブルの色", new Row { Spacing = 8, Children = [.. buttonIMG] });
        AddSection("レアリティ", RarityRow);
    }

    private IEnumerable<FoldOutChoice> Choosers => accordion.Concat(orderAccordion);

    public void setBubbleColor(int at)
    {
        // True means hidden. The array is the copy that the base class takes when the popup is
        // enabled, so a flip does not touch the stored filter; before that it is empty and any
        // index would throw.
        bubbleCheck[at] ^= true;
        Show();
    }

    public void OpenAccordion(int row)
    {
        // Has to be set each time a key list opens, because it alone decides whether a tapped
        // option changes the first or the second key.
        UnitVartial.FchangButton = row == 0 ? setSortFirst : setSortSecond;
        BringForward(accordion[row]);
    }

    public void OpenOrderAccordion(int row) => BringForward(orderAccordion[row]);

    public static void buttonClick(int key) => UnitVartial.FchangButton?.Invoke(key);

    public void setSortFirst(int key)
    {
        // Tapping the key that already holds returns before the lists are closed, so the list
        // stays open. The direction lists differ: they close on any choice.
        if (key == UnitVartial.arrayType)
            return;

        UnitVartial.arrayType = key;
        AccordionAllClose();
    }

    public void setSortSecond(int key)
    {
        if (key == UnitVartial.arrayTypeSecond)
            return;

        UnitVartial.arrayTypeSecond = key;
        AccordionAllClose();
    }

    public void changeOrderFirst(int order)
    {
        orderFirst = order != 0;
        AccordionAllClose();
    }

    public void changeOrderSecond(int order)
    {
        orderSecond = order != 0;
        AccordionAllClose();
    }

    public void AccordionAllClose()
    {
        foreach (var chooser in Choosers)
            chooser.Head.Close();

        Show();
    }

    public void SetAccordionBGActive(bool isActive) => accordionBG.IsActive = isActive;

    protected override (int Key, bool IsDescending) SecondKey()
    {
        UnitResources.instance!.getSortSecond(out var key, out var isDescending);
        return (key, isDescending);
    }

    protected override void Show()
    {
        base.Show();
        FilterButton.Show(buttonIMG, bubbleCheck);
        accordion[0].Show(UnitVartial.arrayType);
        accordion[1].Show(UnitVartial.arrayTypeSecond);
        orderAccordion[0].Show(orderFirst ? 1 : 0);
        orderAccordion[1].Show(orderSecond ? 1 : 0);
        // A direction means nothing without a second key, so its list is greyed until one is
        // chosen. This runs on every redraw, so reset greys it too.
        orderAccordion[1].IsEnabled = UnitVartial.arrayTypeSecond != NoKey;
    }

    private void AddKeyRow(Node keys, int row)
    {
        // Rows lie at 40 and 132, which fits the section's height of 2 × 92 − 12 = 172.
        var y = 40 + (row * RowPitch);
        keys.Add(new Label($"{row + 1}", TextStyles.Large).At(18, y));
        keys.Add(accordion[row].At(236, y)).Head.onChangeOpen = isOpen => Turned(isOpen, () => OpenAccordion(row));
        keys.Add(orderAccordion[row].At(518, y)).Head.onChangeOpen = isOpen => Turned(isOpen, () => OpenOrderAccordion(row));
    }

    private void Turned(bool isOpen, Action opened)
    {
        SetAccordionBGActive(isOpen);

        if (isOpen)
            opened();
    }

    private void BringForward(FoldOutChoice open)
    {
        // The shade has order 1, so the open list at 2 comes before it and the closed ones at 0
        // fall behind it.
        foreach (var chooser in Choosers)
            chooser.Order = chooser == open ? 2 : 0;
    }
}
