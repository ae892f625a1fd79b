namespace Vivevu.Rules.Features;

/// <summary>The answer to an exchange of event items. The prices come with the list of offers.</summary>
public enum EventExchangeCode
{
    Done = 0,
    TooFew = 1,
    UsedUp = 3,
    Unknown = 4,
}

public enum ClearLoopRewardCode
{
    Done = 0,
    NotReached = 1,
}
