using Vivevu.Player;

namespace Vivevu.Gacha;

/// <summary>A draw that the player can ask for: from which gacha, how often, and how it is paid.</summary>
public sealed record GachaSelect(GachaData Gacha, int Count, bool IsPrimeOnly = false)
{
    public Currency Currency => IsPrimeOnly ? Currency.BoughtPrime : Gacha.IsPrime ? Currency.Prime : Currency.Game;

    /// <summary>The cheaper draw comes only singly.</summary>
    public bool IsOffered => !IsPrimeOnly || (Gacha.HasPrimeOnly && Count == 1);

    public int Price => IsPrimeOnly ? Gacha.PrimeOnlyPrice : Count == 1 ? Gacha.Price : Gacha.PriceOfTen;

    public bool CanPay => IsOffered && Currency.Owned >= Price;
}
