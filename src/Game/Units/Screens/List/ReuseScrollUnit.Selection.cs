using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Units;

/// <summary>The selected unit, or the several that are picked for an exchange, as places in <see cref="activeUnits"/>.</summary>
public sealed partial class ReuseScrollUnit
{
    public const int SelectClearId = -1;
    public const int MultipleSelectMax = UnitRules.MostExchanged;

    private readonly List<int> picked = [];
    private int selected = SelectClearId;

    public bool isMultipleSelect { get; set; }

    /// <summary>The places that are picked, in the order of their picking.</summary>
    public IReadOnlyList<int> SelectIdList => picked;

    /// <summary>The selected place. Whoever selects has looked at the list, so no unit in sight is new any more.</summary>
    public int selectId
    {
        get => selected;
        set
        {
            selected = value;

            if (!IsEnableSelect())
                return;

            Refresh();

            foreach (var cell in All<UnitBubble>().Where(cell => cell.IsLive))
                cell.clearNewInfo();
        }
    }

    public bool IsEnableSelect() => IsLive && activeUnits.Count > 0;

    /// <summary>The place of a unit, or -1 if it doesn't show.</summary>
    public int FindIndex(long uniqueId) => activeUnits.FindIndex(unit => unit.getUnitBubbleID() == uniqueId);

    public UnitBubbleData? UnitAt(int index) => index >= 0 && index < activeUnits.Count ? activeUnits[index] : null;

    public bool IsSelected(UnitBubbleData unit)
    {
        foreach (var index in picked)
        {
            if (activeUnits[index] == unit)
                return true;
        }

        return unit == UnitAt(selected);
    }

    public void MultiSelect(int index)
    {
        if (picked.Contains(index))
            MultiSelectDec(index);
        else
            MultiSelectAdd(index);
    }

    public void MultiSelectAdd(int index)
    {
        if (!IsEnableSelect() || UnitAt(index) is null || picked.Count >= MultipleSelectMax || picked.Contains(index))
            return;

        picked.Add(index);
        Mark(index);
    }

    public void MultiSelectDec(int index)
    {
        if (IsEnableSelect() && picked.Remove(index))
            Mark(index);
    }

    public void MultiSelectClear()
    {
        picked.Clear();
        selectId = SelectClearId;
    }

    public int GetMultiSelectLast() => picked.Count > 0 ? picked[^1] : SelectClearId;

    private void Mark(int index)
    {
        activeUnits[index].clearNewInfo();
        CellOf(index)?.init(activeUnits[index], this);
    }

    /// <summary>Takes another list of units, and finds the selected ones in it.</summary>
    private void KeepSelection(List<UnitBubbleData> units)
    {
        var single = UnitAt(selected);
        var several = picked.ConvertAll(index => activeUnits[index].getUnitBubbleID());

        activeUnits = units;
        picked.Clear();
        selected = single is null || isMultipleSelect ? SelectClearId : FindIndex(single.getUnitBubbleID());

        if (isMultipleSelect)
            picked.AddRange(several.Select(FindIndex).Where(index => index >= 0));
    }
}
