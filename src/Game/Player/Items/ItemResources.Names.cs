/*
 * Turns an item's kind and id into its name, its detail text, its rarity and the names of its
 * picture and atlas. Texts and rarity are looked up in the loaded tables at each call, and an id
 * that the table lacks gives null, or 0 for the rarity, instead of an exception. Picture names are
 * only formatted and check no table, so a name comes back even for an id that nothing describes.
 * The picture methods of this class take the picture name first and go on to the atlas only if
 * there is one.
 */
namespace Vivevu.Player;

/// <summary>Names, texts and picture names of all items.</summary>
public sealed partial class ItemResources
{
    public static class AtlasName
    {
        public const string common = "atlas_item";
        public const string goldfish_deco = "atlas_item_goldfish_deco";
        public const string hanahuda = "atlas_item_hanahuda";
    }

    /// <summary>Picture names: {0} the item's id, or the word for a currency.</summary>
    public static class FormatName
    {
        /// <summary>
        /// Takes a word such as "money", where the patterns below take a number.
        /// </summary>
        public const string Common = "common_{0}";
        /// <summary>
        /// D3 pads the id with zeros to three digits: 7 gives "pazzle_007", while 1234 stays
        /// "pazzle_1234".
        /// </summary>
        public const string Pazzle = "pazzle_{0:D3}";
        public const string Unit = "unit_{0:D3}";
        public const string Material = "material_{0:D3}";
        public const string Peach = "peach_{0:D3}";
        public const string PeachL = "peach_{0:D3}_l";
        public const string Goldfish = "goldfish_build_{0:D3}";
        public const string GoldfishDeco = "goldfish_deco_{0:D3}";
        public const string Hanahuda = "hanahuda_{0:D3}";
        public const string HanahudaL = "hanahuda_{0:D3}_l";
        public const string Event = "event_{0:D3}";
        public const string Jewel = "jewel_{0:D3}";
    }

    /// <summary>
    /// Cards have their names in the card table, not in the item table. Tickets and jewels have no
    /// arm here and give null, as an unknown id does, so callers need a fallback text.
    /// </summary>
    public static string? GetItemName(Type type, int id) => type switch
    {
        Type.Pazzle => LoadedTables.Item.dataPazzle.GetValueOrDefault(id)?.name,
        Type.Unit => LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.name,
        Type.Material => LoadedTables.Item.dataMaterial.GetValueOrDefault(id)?.name,
        Type.Peach => LoadedTables.Item.dataPeach.GetValueOrDefault(id)?.name,
        Type.Goldfish => LoadedTables.Item.dataGoldfish.GetValueOrDefault(id)?.name,
        Type.Event => LoadedTables.Item.dataEvent.GetValueOrDefault(id)?.name,
        Type.GoldFishDecoration => LoadedTables.Item.dataGoldFishDecoration.GetValueOrDefault(id)?.name,
        Type.Hanahuda => LoadedTables.Cards.dataHanahuda.GetValueOrDefault(id)?.name_hanahuda,
        _ => null,
    };

    /// <summary>
    /// Picks the table as GetItemName does, but the text's column differs by kind: events and
    /// decorations don't call it detail.
    /// </summary>
    public static string? GetItemDetail(Type type, int id) => type switch
    {
        Type.Pazzle => LoadedTables.Item.dataPazzle.GetValueOrDefault(id)?.detail,
        Type.Unit => LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.detail,
        Type.Material => LoadedTables.Item.dataMaterial.GetValueOrDefault(id)?.detail,
        Type.Peach => LoadedTables.Item.dataPeach.GetValueOrDefault(id)?.detail,
        Type.Goldfish => LoadedTables.Item.dataGoldfish.GetValueOrDefault(id)?.detail,
        Type.Event => LoadedTables.Item.dataEvent.GetValueOrDefault(id)?.discription,
        Type.GoldFishDecoration => LoadedTables.Item.dataGoldFishDecoration.GetValueOrDefault(id)?.info,
        Type.Hanahuda => LoadedTables.Cards.dataHanahuda.GetValueOrDefault(id)?.detail,
        _ => null,
    };

    /// <summary>
    /// The rarity is 0 for every kind but unit items, and also for a unit item that the table
    /// lacks.
    /// </summary>
    public static int GetItemRarity(Type type, int id)
        => type == Type.Unit ? LoadedTables.Item.dataUnit.GetValueOrDefault(id)?.rare ?? 0 : 0;

    /// <summary>
    /// A large peach with id 2 gives "peach_002_l". A kind without a pattern, such as a ticket,
    /// gives null, which callers take as having no picture.
    /// </summary>
    public static string? GetItemSpriteName(Type type, int id, bool isLarge)
        => PatternOf(type, isLarge) is { } pattern ? string.Format(pattern, id) : null;

    /// <summary>The atlas with the picture; a large card is a bundle of its own.</summary>
    public static string? GetAtlasName(Type type, bool isLarge) => type switch
    {
        Type.GoldFishDecoration => AtlasName.goldfish_deco,
        Type.Hanahuda => isLarge ? null : AtlasName.hanahuda,
        _ => AtlasName.common,
    };

    /// <summary>
    /// Builds "common_money", "common_prime" or "common_stamina"; any value besides the two
    /// currencies ends as stamina.
    /// </summary>
    public static string GetItemSpriteName(CommonItem item) => string.Format(FormatName.Common, item switch
    {
        CommonItem.CurrencyGame => "money",
        CommonItem.CurrencyPrime => "prime",
        _ => "stamina",
    });

    /// <summary>
    /// Peaches and cards have a large pattern of their own; for the other kinds isLarge changes
    /// nothing.
    /// </summary>
    private static string? PatternOf(Type type, bool isLarge) => type switch
    {
        Type.Pazzle => FormatName.Pazzle,
        Type.Unit => FormatName.Unit,
        Type.Material => FormatName.Material,
        Type.Peach => isLarge ? FormatName.PeachL : FormatName.Peach,
        Type.Goldfish => FormatName.Goldfish,
        Type.Hanahuda => isLarge ? FormatName.HanahudaL : FormatName.Hanahuda,
        Type.Event => FormatName.Event,
        Type.GoldFishDecoration => FormatName.GoldfishDeco,
        _ => null,
    };
}
