namespace Vivevu.Rules.Features;

/// <summary>What the mixing shop sells.</summary>
public static class MixingRules
{
    /// <summary>Premium currency for another mixing slot.</summary>
    public const int PotPrice = 60;

    public const int FreePots = 2;
    public const int MostPots = 3;

    /// <summary>Premium currency to finish a mix at once: three for each half hour begun.</summary>
    public static int FinishPrice(long secondsLeft) => (int)(secondsLeft / 1800 * 3) + 3;
}

public enum PotBuyCode
{
    Done = 0,
    TooPoor = 1,
    AtLimit = 2,
}

public enum MixStartCode
{
    Done = 0,
    NotPossible = 1,
}

public enum MixCollectCode
{
    Done = 0,
    NotDone = 1,
}

public enum MixFinishCode
{
    Done = 0,
    Unknown = 1,
    DoneAlready = 5,
    TooPoor = 6,
}
