/*
 * Translates a reward's word into its PresentType through one fixed, case-sensitive dictionary.
 */
namespace Vivevu.Rules;

/// <summary>The words by which tables and drives name the kinds of reward.</summary>
public static class RewardKinds
{
    /// <summary>
    /// The words don't follow the enum's names: "unit" means ItemUnit, while Unit is written
    /// "nakama". Indexing with an unlisted word throws.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, PresentType> ByWord = new Dictionary<string, PresentType>
    {
        ["money"] = PresentType.CurrencyGame,
        ["prime"] = PresentType.CurrencyPrime,
        ["nakama"] = PresentType.Unit,
        ["pazzle"] = PresentType.ItemPazzle,
        ["unit"] = PresentType.ItemUnit,
        ["material"] = PresentType.ItemMaterial,
        ["peach"] = PresentType.ItemPeach,
        ["goldfish"] = PresentType.ItemGoldfishBuild,
        ["card"] = PresentType.ItemHanafuda,
        ["event"] = PresentType.Event,
        ["deco"] = PresentType.ItemGoldfishDeco,
    };
}
