namespace Vivevu.Rules.Features;

/// <summary>Prices of gachas and coin packs come from the server's tables; these are the rules around them.</summary>
public static class GachaRules
{
    /// <summary>The draws of the large purchase. The last of them uses the better odds.</summary>
    public const int TenDraws = 10;

    /// <summary>The fewest stars of that last draw, in gachas that cost premium currency.</summary>
    public const int SureRarity = 4;

    /// <summary>Gachas of this category cost coins; all others cost premium currency.</summary>
    public const int CoinCategory = 0;

    /// <summary>Both moments belong to the time in which a gacha is open; an end of 0 never comes.</summary>
    public static bool IsOpen(long start, long end, long now) => now >= start && (end == 0 || now <= end);
}
