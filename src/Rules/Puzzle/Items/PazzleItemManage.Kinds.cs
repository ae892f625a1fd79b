/*
 * Numbers the items by their place in the list, from 0 for Null to 30 for ItemScoreUp, so
 * inserting or moving a name renumbers those after it.
 */
namespace Vivevu.Rules.Puzzle;

public sealed partial class PazzleItemManage
{
    /// <summary>Every item. Tables, stages and the server know them by these numbers.</summary>
    public enum ItemId
    {
        /// <summary>
        /// Stages also use 0 for an empty slot.
        /// </summary>
        Null,
        /// <summary>
        /// Sizes stay adjacent and rising, since ItemKinds.Size subtracts ids.
        /// </summary>
        ItemAddBubble_Mini, ItemAddBubble_Middle, ItemAddBubble,
        ItemAddTime_Mini, ItemAddTime_Middle, ItemAddTime,
        ItemSearch, ItemReplay, ItemChangeUp,
        ItemBomb_Mini, ItemBomb_Middle, ItemBomb,
        ItemMetal, ItemUnlimited, ItemEarthquake, ItemIce, ItemFire, ItemBackLight,
        ItemMinusOff, ItemHoneycombOff,
        ItemTimeStop_Mini, ItemTimeStop_Middle, ItemTimeStop,
        ItemVacuum_Mini, ItemVacuum_Middle, ItemVacuum,
        ItemHerbicide_Mini, ItemHerbicide_Middle, ItemHerbicide,
        ItemScoreUp,
    }
}
