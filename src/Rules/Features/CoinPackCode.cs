namespace Vivevu.Rules.Features;

/// <summary>The shop's answer to buying a pack of coins. The packs and their prices come with the login.</summary>
public enum CoinPackCode
{
    Done = 0,
    NotSold = 1,
}
