/*
 * Gives picture, name and description for rewards whose kind comes as a plain number, which is
 * cast to PresentType without a check.
 */
using Vivevu.Engine;
using Vivevu.Rules;

namespace Vivevu.Player;

/// <summary>Rewards of events, stages and the garden, which number their kinds as presents do.</summary>
public static class RewardResources
{
    private const string Coins = "両";
    private const string Prime = "フェンディア";

    public static void GetSprite(int type, int id, Sprite image) => PresentIconUtil.SetSprite(image, (PresentType)type, id);

    /// <summary>
    /// Currencies ignore the id. An unknown id gives an empty text, but a kind that is no currency,
    /// unit or item throws a FormatException in the conversion.
    /// </summary>
    public static string GetName(int type, int id) => (PresentType)type switch
    {
        PresentType.CurrencyGame => Coins,
        PresentType.CurrencyPrime => Prime,
        PresentType.Unit => UnitName(id),
        var item => ItemResources.GetItemName(PresentIconUtil.PresentToItemType(item), id) ?? "",
    };

    /// <summary>
    /// Differs from GetName in the suffix for units and in the detail text for items.
    /// </summary>
    public static string GetDescription(int type, int id) => (PresentType)type switch
    {
        PresentType.CurrencyGame => Coins,
        PresentType.CurrencyPrime => Prime,
        PresentType.Unit => UnitName(id) + "のユニット",
        var item => ItemResources.GetItemDetail(PresentIconUtil.PresentToItemType(item), id) ?? "",
    };

    private static string UnitName(int id) => LoadedTables.Unit.dataMaster.GetValueOrDefault(id)?.name ?? "";
}
