namespace Vivevu.Rules.Features;

/// <summary>Prices of gachas and coin packs come from the server's tables; these are the rules around them.</summary>
public static class GachaRules
{
    /// <summary>The draws of the large purchase. The last of them uses the better odds.</summary>
    public const int TenDraws = 10;

    /// <summary>Gachas of this category cost coins; all others cost premium currency.</summary>
    public const int CoinCategory = 0;
}
