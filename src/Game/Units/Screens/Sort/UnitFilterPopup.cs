using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>What both sort popups share. Only a confirmed choice counts.</summary>
public abstract class UnitFilterPopup : ColumnPopup
{
    protected const int NoKey = (int)UnitResources.ARRAY_INFO.NOT_SETTING;

    private readonly FilterButton[] buttonRare;

    protected UnitFilterPopup(string title)
        : base(title, hasClose: true)
    {
        buttonRare = FilterButton.ForRarities(setBubbleRare);
        RarityRow = new Row { Spacing = 10, Children = [.. buttonRare] };
        Buttons.Add("もとに もどす", ButtonTone.Cream, reset);
        Buttons.Add("決定", ButtonTone.Jade, setEnd);
    }

    /// <summary>Runs after a confirmed choice. Set it after opening; otherwise the unit scene's lists are sorted.</summary>
    public Action? Sorted { get; set; }

    /// <summary>For each colour whether its units will be hidden.</summary>
    protected bool[] bubbleCheck { get; private set; } = [];

    /// <summary>For each rarity whether its units will be hidden.</summary>
    protected bool[] rareCheck { get; private set; } = [];

    protected Row RarityRow { get; }

    protected bool orderFirst { get; set; }

    protected bool orderSecond { get; set; }

    public void setBubbleRare(int at)
    {
        rareCheck[at] ^= true;
        Show();
    }

    /// <summary>Back to the usual order without a filter; nothing is saved yet.</summary>
    public void reset()
    {
        Array.Clear(bubbleCheck);
        Array.Clear(rareCheck);
        (UnitVartial.arrayType, UnitVartial.arrayTypeSecond) = ((int)UnitResources.ARRAY_INFO.DATE, NoKey);
        orderFirst = orderSecond = false;
        Show();
    }

    public void setEnd()
    {
        UnitResources.instance!.setArrayInfo(
            bubbleCheck, rareCheck, UnitVartial.arrayType, orderFirst, UnitVartial.arrayTypeSecond, orderSecond);
        CloseThen(Sorted);
    }

    protected virtual void Show() => FilterButton.Show(buttonRare, rareCheck);

    /// <summary>The second key with which the popup begins.</summary>
    protected abstract (int Key, bool IsDescending) SecondKey();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Sorted = static () => UnitListControl.instance?.Above<UnitMainMenuTop>()?.SetSort();
        bubbleCheck = [.. UnitResources.instance!.getBubbleViewList()];
        rareCheck = [.. UnitResources.instance.getRareViewList()];
        UnitResources.instance.getSortFirst(out var key, out var isDescending);
        (UnitVartial.arrayType, orderFirst) = (key, isDescending);
        (UnitVartial.arrayTypeSecond, orderSecond) = SecondKey();
        Show();
    }
}
