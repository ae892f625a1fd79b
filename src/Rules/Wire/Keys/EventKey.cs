/*
 * Gives the wire names for events as constants, from the list of running events to stages, points,
 * rewards and exchanges. The texts are a contract with the other side and must keep their
 * spelling, "ivent" included.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Running events, and what the player has reached in them.</summary>
public static class EventKey
{
    public const string Id = "id";
    public const string Title = "title";
    public const string Type = "type";
    public const string Status = "status";
    /// <summary>
    /// An event has two spans: ShownFrom and ShownUntil are separate fields from Start and End, so
    /// being shown and running can't be read from one pair.
    /// </summary>
    public const string ShownFrom = "pre_start";
    public const string Start = "start";
    public const string End = "end";
    public const string ShownUntil = "disp_end";
    public const string Banner = "banner";
    public const string Picture = "main_pic";
    public const string Page = "url";
    public const string BonusUnit = "special_chara_id";
    public const string BonusRate = "special_freq";
    public const string Item = "ivent_item_id";
    public const string Record = "clear_list";
    public const string Stages = "stage_progress";
    /// <summary>
    /// This names an event from within another record, as "ivent_id", while Id is the plain "id".
    /// </summary>
    public const string Event = "ivent_id";
    public const string Reward = "tbl_id";
    public const string Points = "point";
    public const string Streak = "renzoku";
    public const string Clears = "clear_co";
    public const string Rewards = "item_list";
    public const string Goal = "score";
    public const string Claimed = "get_flag";
    public const string Menu = "drop_menu";
    public const string Limit = "exchange_rest";
    public const string Exchanged = "item_change_co";
    public const string Amount = "item_amount";
    /// <summary>
    /// Differs from Rewards, "item_list", only by its ending, so the two are easily swapped.
    /// </summary>
    public const string Row = "item_list_id";
    public const string Num = "num";
}
