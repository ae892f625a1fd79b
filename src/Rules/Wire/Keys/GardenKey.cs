/*
 * Gives the wire names for the garden as constants: what a call asks for, the logs of care and
 * visits, and the state of a single plant. Several texts are short and general, such as "id",
 * "name" and "status", so they have a meaning only within the object that holds them.
 */
namespace Vivevu.Rules.Wire;

/// <summary>The garden: plants, care, contests and visits.</summary>
public static class GardenKey
{
    public const string Mode = "mode";
    public const string Plant = "kingyo_tbl_id";
    public const string Child = "chigyo_id";
    public const string Num = "num";
    public const string Slot = "table_id";
    /// <summary>
    /// FriendUser and Friend are two different fields, "friend_user_id" and "friend_id", and must
    /// not be exchanged.
    /// </summary>
    public const string FriendUser = "friend_user_id";
    public const string Friend = "friend_id";
    public const string Visitors = "homon";
    public const string Items = "item_list";
    public const string Rank = "rank";
    public const string Judge = "judge";
    public const string CareLog = "care_list";
    public const string VisitLog = "visit_list";
    public const string ToVisitLog = "to_visit_list";
    /// <summary>
    /// The same text as Name. The two can't both be case labels of one switch, since equal
    /// constants are duplicates there.
    /// </summary>
    public const string LogName = "name";
    public const string LogTime = "datetime";
    /// <summary>
    /// The underscore at the end belongs to the text. Colour and Color differ by one letter in C#
    /// but are unrelated on the wire: "kingyo_" here, "color" there.
    /// </summary>
    public const string Colour = "kingyo_";
    public const string Id = "id";
    public const string Name = "name";
    public const string Title1 = "title1";
    public const string Title2 = "title2";
    public const string Condition = "condition";
    public const string Base = "base_fish";
    public const string Status = "status";
    public const string LastCare = "last_care";
    public const string StartCare = "start_care";
    public const string Size = "size";
    public const string Gloss = "gloss";
    public const string Color = "color";
    public const string Voice = "voice";
    public const string Eye = "eye";
    public const string Breed = "improvement";
    public const string BodyColor = "mutation_color";
    public const string Pattern = "mutation_pattern";
    /// <summary>
    /// The three numbered colours are fields beside Pattern, not parts of its value.
    /// </summary>
    public const string Pattern1 = "mutation_pattern_col1";
    public const string Pattern2 = "mutation_pattern_col2";
    public const string Pattern3 = "mutation_pattern_col3";
    public const string Ornament = "ornament_id";
    public const string OrnamentDate = "ornament_set_date";
    public const string HasMutated = "mutation_flag";
    public const string IsTired = "training_limit_flag";
    public const string GreatSuccess = "great_success_flag";
    public const string Interval = "item_interval";
}
