namespace Vivevu.Units;

/// <summary>Orders materials by one key. Of two equal ones the older comes first, in both directions.</summary>
public sealed class UnitItemCompare(UnitReinforce.ITEM_SORT arrayType, bool orderby) : IComparer<UnitSelectItemData>
{
    public int Compare(UnitSelectItemData? x, UnitSelectItemData? y)
    {
        var result = KeyOf(x!).CompareTo(KeyOf(y!));
        return result == 0 ? x!.getTime.CompareTo(y!.getTime) : orderby ? -result : result;
    }

    private long KeyOf(UnitSelectItemData item) => arrayType switch
    {
        UnitReinforce.ITEM_SORT.NO_SET or UnitReinforce.ITEM_SORT.DATE => item.getTime,
        UnitReinforce.ITEM_SORT.RARE => item.myItem.rare,
        UnitReinforce.ITEM_SORT.EXP => item.myItem.exp,
        UnitReinforce.ITEM_SORT.SKILL_EXP => item.myItem.skillExp,
        _ => 0,
    };
}
