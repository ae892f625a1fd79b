namespace Vivevu.Player;

/// <summary>The search for the best owned unit.</summary>
public sealed partial class UnitResources
{
    /// <summary>The best owned unit of a kind.</summary>
    public UnitBubbleData? FindUnitToUnitId(int unitId) => Best(userBubbleData.Values.Where(unit => unit.getUnitID() == unitId));

    /// <summary>The best owned unit of a character, among its rarest.</summary>
    public UnitBubbleData? FindUnitToCharaId(int charaId)
        => Best(userBubbleData.Values.Where(unit => unit.getUnitCharacterID() == charaId));

    /// <summary>Above 0 when the first should replace the second.</summary>
    public static int GetChangeValue(UnitBubbleData? a, UnitBubbleData? b)
    {
        if (a is null || b is null)
            return a is null ? -1 : 1;

        return (a.getUnitRare() - b.getUnitRare()) is not 0 and var rarity ? rarity
            : (a.getUnitLevel() - b.getUnitLevel()) is not 0 and var level ? level
            : a.getUnitSkillLevel() - b.getUnitSkillLevel();
    }

    /// <summary>By rarity, level and skill level; of equal ones the first.</summary>
    private static UnitBubbleData? Best(IEnumerable<UnitBubbleData?> candidates)
        => candidates.Aggregate((UnitBubbleData?)null, (best, candidate) => GetChangeValue(candidate, best) > 0 ? candidate : best);
}
