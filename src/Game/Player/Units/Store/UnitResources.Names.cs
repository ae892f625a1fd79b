/*
 * Builds the names under which the units' pictures are asked for. AbName holds the patterns, and
 * CutinName picks one of them by the type of cut-in and fills it in. The loaders and the choice of
 * a board's faces fill the other patterns themselves with string.Format. Numbers are padded to
 * four digits, so character 12 with skin 1 gives skin_main_0012_0001.
 */
namespace Vivevu.Player;

/// <summary>The names of the units' pictures.</summary>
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

    /// <summary>
    /// Each pattern is given all three numbers, but only the two of TypeC have a place for the
    /// part; string.Format ignores the surplus argument for the others.
    /// </summary>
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
        /// <summary>
        /// The same pattern as Bubble, so a change to one of them must be weighed for the other.
        /// </summary>
        public const string SDIcon = "skin_bubble_{0:D4}_{1:D4}";
        public const string Name = "unit_name_{0:D4}";
        public const string Serif = "skin_serif_{0:D4}_{1:D4}";
        public const string CutinA = "pb_skill_cutin_a_char{0:D4}_{1:D4}";
        public const string CutinA_W = "pb_skill_cutin_a_char_plom_{0:D4}_{1:D4}";
        public const string CutinB = "pb_skill_cutin_b_char{0:D4}_{1:D4}";
        public const string CutinB_W = "pb_skill_cutin_b_char_plom_{0:D4}_{1:D4}";
        /// <summary>
        /// The part has two digits: character 3, skin 1 and part 2 give
        /// pb_skill_cutin_c_char_0003_0001_02.
        /// </summary>
        public const string CutinC = "pb_skill_cutin_c_char_{0:D4}_{1:D4}_{2:D2}";
        public const string CutinC_W = "pb_skill_cutin_c_char_plom_{0:D4}_{1:D4}_{2:D2}";
    }
}
