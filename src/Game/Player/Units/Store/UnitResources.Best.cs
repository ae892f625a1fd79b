namespace Vivevu.Player;

/// <summary>Names of unit pictures, and the search for the best owned unit.</summary>
public sealed partial class UnitResources
{
    /// <summary>Stands in for pictures that are missing.</summary>
    public const int Emp_CharaId = 12;
    public const int Emp_SkinId = 1;

    public enum SkillCutinType
    {
        TypeA,
        TypeA_W,
        TypeB,
        TypeB_W,
        TypeC,
        TypeC_W,
    }

    public static string CutinName(SkillCutinType type, int charaId, int skinId, int part) => string.Format(type switch
    {
        SkillCutinType.TypeA => AbName.CutinA,
        SkillCutinType.TypeA_W => AbName.CutinA_W,
        SkillCutinType.TypeB => AbName.CutinB,
        SkillCutinType.TypeB_W => AbName.CutinB_W,
        SkillCutinType.TypeC => AbName.CutinC,
        SkillCutinType.TypeC_W => AbName.CutinC_W,
        _ => "",
    }, charaId, skinId, part);

    /// <summary>The best owned unit of a kind.</summary>
    public UnitBubbleData? FindUnitToUnitId(int unitId) => Best(userBubbleData.Values.Where(unit => unit.getUnitID() == unitId));

    /// <summary>The best owned unit of a character, among its rarest.</summary>
    public UnitBubbleData? FindUnitToCharaId(int charaId)
        => Best(userBubbleData.Values.Where(unit => unit.getUnitCharacterID() == charaId)
            .GroupBy(unit => unit.getUnitRare()).MaxBy(units => units.Key) ?? Enumerable.Empty<UnitBubbleData>());

    /// <summary>Above 0 when the first should replace the second.</summary>
    public static int GetChangeValue(UnitBubbleData? a, UnitBubbleData? b)
    {
        if (a is null || b is null)
            return a is null ? -1 : 1;

        return (a.getUnitRare() - b.getUnitRare()) is not 0 and var rarity ? rarity
            : (a.getUnitLevel() - b.getUnitLevel()) is not 0 and var level ? level
            : a.getUnitSkillLevel() - b.getUnitSkillLevel();
    }

    private static UnitBubbleData? Best(IEnumerable<UnitBubbleData> units)
        => units.OrderByDescending(unit => unit.getUnitLevel()).ThenByDescending(unit => unit.getUnitSkillLevel()).FirstOrDefault();

    /// <summary>Asset names: {0} the character, {1} the skin.</summary>
    public static class AbName
    {
        public const string Main = "skin_main_{0:D4}_{1:D4}";
        public const string MainIcon = "skin_icon_main_{0:D4}_{1:D4}";
        public const string Bubble = "skin_bubble_{0:D4}_{1:D4}";
        public const string BubbleColor = "bubble_color_{0:D4}";
        public const string UnitBubble = "unit_skin_bubble_{0:D4}_{1:D4}";
        public const string UnitBubbleColor = "unit_bubble_color_{0:D4}";
        public const string Cutin = "skin_cutin_{0:D4}_{1:D4}";
        public const string CutinIcon = "skin_icon_cutin_{0:D4}_{1:D4}";
        public const string SD = "skin_sd_{0:D4}_{1:D4}";
        public const string SDIcon = "skin_bubble_{0:D4}_{1:D4}";
        public const string Name = "unit_name_{0:D4}";
        public const string Serif = "skin_serif_{0:D4}_{1:D4}";
        public const string CutinA = "pb_skill_cutin_a_char{0:D4}_{1:D4}";
        public const string CutinA_W = "pb_skill_cutin_a_char_plom_{0:D4}_{1:D4}";
        public const string CutinB = "pb_skill_cutin_b_char{0:D4}_{1:D4}";
        public const string CutinB_W = "pb_skill_cutin_b_char_plom_{0:D4}_{1:D4}";
        public const string CutinC = "pb_skill_cutin_c_char_{0:D4}_{1:D4}_{2:D2}";
        public const string CutinC_W = "pb_skill_cutin_c_char_plom_{0:D4}_{1:D4}_{2:D2}";
    }
}
