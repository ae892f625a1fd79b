namespace Vivevu.Rules.Features;

/// <summary>The answer to exchanging a set of cards.</summary>
public enum CardExchangeCode
{
    Done = 0,
    NotPossible = 1,
}
