/*
 * Maps an item to the names of its effects and to its picture. Of is the single table: ItemView
 * loads the Files of the carried items first, then ItemShowcase takes EffectObj, and
 * ItemFieldEffects takes breakEff and changeEff. A null name means that the item shows nothing at
 * that place.
 */
using Vivevu.Player;
using Vivevu.Rules.Puzzle;
using static Vivevu.Rules.Puzzle.PazzleItemManage;
using static Vivevu.Rules.Puzzle.PazzleItemManage.ItemId;

namespace Vivevu.Puzzle.Items;

/// <summary>The effects of an item, by the names of their motions.</summary>
/// <param name="EffectObj">In the middle of the screen, when the item acts.</param>
/// <param name="breakEff">On the board, where its bubble lands.</param>
/// <param name="changeEff">At the launcher, when its bubble is loaded.</param>
public sealed record ItemLooks(string? EffectObj, string? breakEff = null, string? changeEff = null)
{
    /// <summary>
    /// Shared by several items, so a change here alters the loading effect of all that name it in
    /// Of.
    /// </summary>
    private const string WarmChange = "eff_skill_Ballchange_a", CoolChange = "eff_skill_Ballchange_b";

    /// <summary>
    /// OfType drops the nulls, so a bomb yields just "eff_item_bomb", and an item without effects
    /// yields an empty list.
    /// </summary>
    public IEnumerable<string> Files => new[] { EffectObj, breakEff, changeEff }.OfType<string>();

    /// <summary>
    /// Switches on the family, so all sizes of an item get the same effects. A new item needs a
    /// line here, or it falls to the last case and acts without any effect. The arguments go by
    /// position: the null for ItemMetal skips breakEff, so that WarmChange lands in changeEff.
    /// </summary>
    public static ItemLooks Of(ItemId id) => id.Family switch
    {
        ItemAddBubble => new("eff_item_addbubble"),
        ItemAddTime => new("eff_item_addtime"),
        ItemSearch => new("eff_item_search"),
        ItemReplay => new("eff_item_replay"),
        ItemChangeUp => new("eff_item_changeup"),
        ItemBomb => new(null, "eff_item_bomb"),
        ItemMetal => new("eff_item_metalbubble", null, WarmChange),
        ItemUnlimited => new("eff_item_unlimited_bubble", "eff_item_unlimited", CoolChange),
        ItemEarthquake => new("eff_item_earthquakebubble", "eff_item_earthquake", WarmChange),
        ItemIce => new("eff_item_ice_bubble", "eff_item_ice", CoolChange),
        ItemFire => new("eff_item_firebubble", "eff_item_fire", WarmChange),
        ItemBackLight => new("eff_item_backlight_bubble", "eff_item_backlight", "eff_item_backlight_ready"),
        ItemMinusOff => new("eff_item_minusoff"),
        ItemHoneycombOff => new("eff_item_honeycomboff"),
        ItemTimeStop => new("eff_item_timestop"),
        ItemVacuum => new("eff_item_vacuum"),
        ItemHerbicide => new("eff_item_herbicide"),
        ItemScoreUp => new("eff_item_scoreup"),
        _ => new(EffectObj: null),
    };

    /// <summary>
    /// Takes the id itself and not its family, so sizes that share their effects can still have
    /// pictures of their own.
    /// </summary>
    public static string? GetSpriteItem(ItemId id) => ItemResources.GetItemSpriteName(ItemResources.Type.Pazzle, (int)id, isLarge: false);
}
