namespace Vivevu.Rules.Features;

/// <summary>What a play costs, how stamina grows, and what it costs to fill it.</summary>
public static class StaminaRules
{
    /// <summary>Stamina for one play, and for each retry.</summary>
    public const int PlayPrice = 1;

    /// <summary>Premium currency to fill all stamina.</summary>
    public const int HealPrice = 20;

    public const int SecondsAPoint = 3600;
}

/// <summary>What the stamina call is asked for, and from which screen.</summary>
public enum StaminaRequest
{
    HealInShop = 0,
    HealInPuzzle = 1,
    HealOnMap = 2,
    SpendForRetry = 3,
    SpendForPlay = 4,
}

public enum StaminaHealCode
{
    Done = 0,
    AlreadyFull = 1,
    TooPoor = 2,
}

public enum StaminaUseCode
{
    Done = 0,
    TooLittle = 1,
    UnknownPlay = 2,
}
