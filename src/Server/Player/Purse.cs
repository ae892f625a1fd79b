namespace Vivevu.Server.Player;

/// <summary>Coins (両) and premium currency (フェンディア), whose free part is spent before its bought part.</summary>
public sealed class Purse
{
    public const int MostCoins = 99_999_999;
    public const int MostPrime = 999_999;

    public int Coins { get; set; }

    public int Free { get; set; }

    public int Bought { get; set; }

    public bool Pay(int prime)
    {
        if (prime < 0 || Free + Bought < prime)
            return false;

        var fromFree = Math.Min(Free, prime);
        Free -= fromFree;
        Bought -= prime - fromFree;
        return true;
    }

    public bool PayBought(int prime)
    {
        if (prime < 0 || Bought < prime)
            return false;

        Bought -= prime;
        return true;
    }

    public bool PayCoins(int coins)
    {
        if (coins < 0 || Coins < coins)
            return false;

        Coins -= coins;
        return true;
    }

    public void EarnCoins(int coins) => Coins = Math.Min(MostCoins, Coins + coins);

    public void EarnFree(int prime) => Free = Math.Min(MostPrime - Bought, Free + prime);

    public void EarnBought(int prime) => Bought = Math.Min(MostPrime - Free, Bought + prime);
}
