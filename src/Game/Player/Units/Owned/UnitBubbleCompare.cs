using static Vivevu.Player.UnitResources;

namespace Vivevu.Player;

/// <summary>Orders units by the player's two keys. Two different units are never equal, so lists don't jump.</summary>
public sealed class UnitBubbleCompare : IComparer<UnitBubbleData>
{
    private int arrayType;
    private int arrayType2 = (int)ARRAY_INFO.NOT_SETTING;
    private bool orderby;
    private bool orderby2;

    /// <summary>Takes the settings of this moment; lists call it before they sort.</summary>
    public void init()
    {
        UnitResources.instance!.getSortFirst(out arrayType, out orderby);
        UnitResources.instance.getSortSecond(out arrayType2, out orderby2);
    }

    public int Compare(UnitBubbleData? x, UnitBubbleData? y)
    {
        if (x is null || y is null)
            return (x is null ? 0 : 1) - (y is null ? 0 : 1);

        if (compaerData(x, y, arrayType, orderby) is not 0 and var first)
            return first;

        if (arrayType2 != (int)ARRAY_INFO.NOT_SETTING && compaerData(x, y, arrayType2, orderby2) is not 0 and var second)
            return second;

        if (!IsKey(ARRAY_INFO.CHARACTER_NUMBER) && x.getUnitID().CompareTo(y.getUnitID()) is not 0 and var kind)
            return kind;

        if (!IsKey(ARRAY_INFO.LEVEL) && y.getUnitLevel().CompareTo(x.getUnitLevel()) is not 0 and var level)
            return level;

        if (!IsKey(ARRAY_INFO.DATE) && x.getUnitCreateDate().CompareTo(y.getUnitCreateDate()) is not 0 and var date)
            return date;

        return x.getUnitBubbleID().CompareTo(y.getUnitBubbleID());
    }

    public int compaerData(UnitBubbleData x, UnitBubbleData y, int sortData, bool orderData)
    {
        var result = (ARRAY_INFO)sortData switch
        {
            ARRAY_INFO.DATE => x.getUnitCreateDate().CompareTo(y.getUnitCreateDate()),
            ARRAY_INFO.LEVEL => x.getUnitLevel().CompareTo(y.getUnitLevel()),
            ARRAY_INFO.SKILL => x.getUnitSkillLevel().CompareTo(y.getUnitSkillLevel()),
            ARRAY_INFO.RARE => x.getUnitRare().CompareTo(y.getUnitRare()),
            ARRAY_INFO.NAME => string.CompareOrdinal(x.getUnitReadName(), y.getUnitReadName()),
            ARRAY_INFO.CHARACTER_NUMBER => x.getUnitID().CompareTo(y.getUnitID()),
            _ => x.getUnitBubbleID().CompareTo(y.getUnitBubbleID()),
        };

        return orderData ? -result : result;
    }

    private bool IsKey(ARRAY_INFO key) => arrayType == (int)key || arrayType2 == (int)key;
}
