/*
 * Gives the wire names for items as constants: a list for each kind of item, then the fields of an
 * entry. The spellings of the lists follow no other class, so "list_pazzle" stands here while the
 * cap in PlayerKey is "puzzle_item_max".
 */
namespace Vivevu.Rules.Wire;

/// <summary>Owned items and rewards.</summary>
public static class ItemKey
{
    public const string PuzzleItems = "list_pazzle";
    public const string UnitItems = "list_unit";
    public const string Materials = "list_material";
    public const string GardenItems = "list_kingyo";
    public const string Tickets = "list_gachya";
    public const string Cards = "list_card";
    public const string EventItems = "list_ivent";
    public const string Decorations = "list_okimono";
    public const string Peaches = "list_peach";
    /// <summary>
    /// The three numbered fields divide peaches by level, beside the list named by Peaches.
    /// </summary>
    public const string Peaches1 = "num_level_1";
    public const string Peaches2 = "num_level_2";
    public const string Peaches3 = "num_level_3";
    public const string Type = "item_type";
    public const string Id = "item_id";
    /// <summary>
    /// Count and Num are two texts, "item_num" and "num", so the right one depends on the message
    /// being read or written.
    /// </summary>
    public const string Count = "item_num";
    public const string Num = "num";
    public const string GetDate = "get_date";
    public const string Name = "name";
    /// <summary>
    /// Separate from Type, which is "item_type".
    /// </summary>
    public const string PresentType = "present_type";
    public const string TableId = "table_id";
}
