/*
 * Gives the wire names for recipes, mixing slots and the peach tree as constants. Numbered names
 * belong together by their number, and the numbers run from 1, not from 0.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Recipes, mixing slots and the peach tree.</summary>
public static class MixingKey
{
    public const string Id = "id";
    public const string Material1 = "item_id1";
    public const string Material2 = "item_id2";
    public const string Material3 = "item_id3";
    public const string Material4 = "item_id4";
    /// <summary>
    /// Amount1 belongs to Material1 and so on up to 4, so a loop over materials must take both from
    /// the same number.
    /// </summary>
    public const string Amount1 = "item_num1";
    public const string Amount2 = "item_num2";
    public const string Amount3 = "item_num3";
    public const string Amount4 = "item_num4";
    public const string IsOpen = "ok_flag";
    public const string OpenedBy = "jyoken";
    public const string OpenedAt = "jyoken_co";
    /// <summary>
    /// There are three times but four materials, so the number of a time is not the number of a
    /// material.
    /// </summary>
    public const string Time1 = "chogo_time1";
    public const string Time2 = "chogo_time2";
    public const string Time3 = "chogo_time3";
    public const string PeachNotice = "notice_momo";
    public const string MixNotice = "notice_chogo";
    /// <summary>
    /// Slot, "list_id", names one slot, while Slots is the general "num".
    /// </summary>
    public const string Slot = "list_id";
    public const string Recipe = "recipe_id";
    public const string Start = "time_start";
    public const string End = "time_end";
    public const string PeachLevel = "peach_level";
    public const string Slots = "num";
    public const string Peach = "peach_id";
    public const string Step = "now";
    public const string PeachType = "peach_type";
    public const string PeachCount = "peach_num";
}
