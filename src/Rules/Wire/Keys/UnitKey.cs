/*
 * Gives the wire names for a unit as constants: its identity, levels, skins, counts and mission
 * trees. Some values have a long and a short name, and the message decides which one applies.
 */
namespace Vivevu.Rules.Wire;

/// <summary>One owned unit.</summary>
public static class UnitKey
{
    public const string UserId = "user_id";
    public const string UniqueId = "unique_id";
    public const string UnitId = "unit_id";
    public const string Level = "unit_level";
    /// <summary>
    /// The short form of Level, "level" instead of "unit_level". Looking for one where the other
    /// was sent finds nothing; Exp and ExpShort have the same trap.
    /// </summary>
    public const string LevelShort = "level";
    public const string LevelMax = "unit_level_max";
    public const string Exp = "unit_exp";
    public const string ExpShort = "exp";
    public const string SkillLevel = "skill_level";
    public const string SkillLevelMax = "skill_level_max";
    public const string SkillExp = "skill_exp";
    /// <summary>
    /// A flag beside LevelMax, not the cap itself. The text ends in "flg", while Flag is "flag".
    /// </summary>
    public const string LevelCapFlag = "level_cap_flg";
    public const string SkillLevelCapFlag = "skill_level_cap_flg";
    /// <summary>
    /// A unit has four skin fields, one for each place where it is shown, so changing one leaves
    /// the others as they are.
    /// </summary>
    public const string MainSkin = "skin_id_main";
    public const string BubbleSkin = "skin_id_bubble";
    public const string CutinSkin = "skin_id_cutin";
    public const string ShooterSkin = "skin_id_sd";
    public const string IsNew = "get_new";
    public const string GetDate = "get_date";
    public const string MissionBonus = "mission_bonus";
    public const string BurstBubbles = "count_bubble";
    public const string UsedSkills = "count_skill";
    public const string FullScore = "score_full";
    public const string IsProtected = "protect";
    /// <summary>
    /// The three trees differ only in the last letter: u for upper, c for centre, d for lower.
    /// </summary>
    public const string UpperTree = "mission_tree_frag_u";
    public const string CentreTree = "mission_tree_frag_c";
    public const string LowerTree = "mission_tree_frag_d";
    public const string Target = "target";
    public const string Mode = "mode";
    public const string Flag = "flag";
}
