/*
 * Gives the wire names for the home screen's matters as constants: notices, presents, missions and
 * login bonuses. Two styles of spelling meet here, "infoId" beside "notice"-like names with
 * underscores, and JSON names are case-sensitive, so each must be kept as it is.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Login bonuses, notices, presents and missions.</summary>
public static class HomeKey
{
    public const string Result = "result";
    public const string Entry = "entry";
    public const string NoticeId = "oshirase_id";
    public const string InfoId = "infoId";
    public const string InfoCategory = "infoCategoryId";
    public const string InfoImage = "infoImageUrl";
    public const string InfoTitle = "infoTitle";
    public const string InfoBody = "infoBody";
    public const string StartAt = "startAt";
    public const string PresentId = "present_id";
    public const string Place = "place";
    public const string PushDate = "push_date";
    public const string Deadline = "limit_datetime";
    public const string GetDate = "get_date";
    public const string IsFull = "is_num_max";
    /// <summary>
    /// The endings are easy to mix up: IsOver is "is_limit_over", while AnyFull is "is_item_over"
    /// and IsFull is "is_num_max".
    /// </summary>
    public const string IsOver = "is_limit_over";
    public const string IsUsed = "is_used";
    public const string AnyFull = "is_item_over";
    public const string Title = "detail_title";
    public const string Info = "detail_info";
    public const string Items = "item";
    public const string Mode = "mode";
    /// <summary>
    /// Tab and Kind share the text "mission_type", so a change to one side of the wire name needs
    /// both constants changed.
    /// </summary>
    public const string Tab = "mission_type";
    public const string MissionId = "mission_id";
    /// <summary>
    /// Daily, Weekly, Unique and Timed each name a separate table, so missions of one kind must be
    /// put under the matching key.
    /// </summary>
    public const string Daily = "daily_tbl";
    public const string Weekly = "week_tbl";
    public const string Unique = "single_tbl";
    public const string Timed = "time_tbl";
    /// <summary>
    /// The text is "clear_data", the same as GrowthKey.States, but the two constants are
    /// independent of each other.
    /// </summary>
    public const string Claimed = "clear_data";
    public const string Id = "id";
    public const string Kind = "mission_type";
    public const string Target = "mission_table_id";
    public const string Goal = "mission_value";
    public const string Count = "count";
    public const string Status = "status";
    public const string End = "event_end";
    /// <summary>
    /// The bonuses have a field each: TotalBonus for "login_bonus", then the comeback, event and
    /// streak ones. TotalLogins is "login_co", a separate field from TotalBonus.
    /// </summary>
    public const string TotalBonus = "login_bonus";
    public const string TotalLogins = "login_co";
    public const string ComebackBonus = "comeback_login_bonus";
    public const string EventBonus = "ivent_login_bonus";
    public const string StreakBonus = "ren_login_bonus";
    public const string Day = "day";
}
