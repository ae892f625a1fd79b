using Vivevu.Api;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;

namespace Vivevu.Gacha;

/// <summary>A gacha as the server lists it: its prices, its two pictures, and when it is open.</summary>
public sealed record GachaData(
    int Id, int Category, int PrimeOnlyPrice, int Price, int PriceOfTen, string Page, string Banner, long Start, long End)
{
    /// <summary>It costs premium currency, not coins.</summary>
    public bool IsPrime => Category != GachaRules.CoinCategory;

    /// <summary>It has a cheaper single draw that only bought premium currency pays.</summary>
    public bool HasPrimeOnly => IsPrime && PrimeOnlyPrice > 0;

    /// <summary>The gachas of a reply that are open now, the most important kind first.</summary>
    public static List<GachaData> OpenOnes(List<object?> rows, long now) =>
    [
        .. ReplyValues.ToRecords(rows, ReplyKey.List)
            .Select(Read)
            .Where(gacha => GachaRules.IsOpen(gacha.Start, gacha.End, now))
            .OrderByDescending(gacha => gacha.Category)
            .ThenBy(gacha => gacha.Id),
    ];

    private static GachaData Read(Dictionary<string, object?> row) => new(
        row.Int(GachaKey.Gacha), row.Int(GachaKey.Category),
        row.Int(GachaKey.PrimePrice), row.Int(GachaKey.Price), row.Int(GachaKey.PriceOfTen),
        row.Text(GachaKey.Page), row.Text(GachaKey.Banner), row.Long(GachaKey.Start), row.Long(GachaKey.End));
}
