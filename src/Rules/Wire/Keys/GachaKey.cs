/*
 * Gives the wire names for gachas as constants: their prices and times, the lists of odds, the
 * results of a draw, and the shop's packs. The texts must match the other side letter for letter,
 * whatever the C# names say.
 */
namespace Vivevu.Rules.Wire;

/// <summary>Gachas, their odds and draws, and what the shop sells.</summary>
public static class GachaKey
{
    public const string Gacha = "gacha_id";
    public const string Category = "category_id";
    public const string PrimePrice = "need_prime";
    public const string Price = "need_value";
    /// <summary>
    /// Ten draws have a price field of their own, so their price must not be worked out as ten
    /// times Price.
    /// </summary>
    public const string PriceOfTen = "need_value_10";
    public const string Page = "bundle_page";
    public const string Banner = "bundle_banner";
    public const string Start = "time_start";
    public const string End = "time_end";
    public const string Count = "count";
    public const string PrimeOnly = "prime_only";
    public const string Units = "result_unit";
    public const string Items = "result_item";
    public const string IsNew = "get_new";
    public const string IsOver = "time_over";
    public const string Pickup = "list_pickup";
    public const string Normal = "list_normal";
    public const string Certainty = "list_certainty";
    public const string Rarities = "list_rare";
    /// <summary>
    /// The certainty lists come beside the normal ones: Certainty goes with Normal, and
    /// CertainRarities with Rarities.
    /// </summary>
    public const string CertainRarities = "list_rare_certainty";
    public const string Gifts = "list_extra";
    public const string Rate = "rate";
    /// <summary>
    /// A single entry's mark, "pickup", as against Pickup, which names the whole list,
    /// "list_pickup".
    /// </summary>
    public const string IsPickup = "pickup";
    public const string Rarity = "rare";
    public const string Pack = "buy_id";
}
