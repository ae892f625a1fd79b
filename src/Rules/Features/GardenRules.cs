namespace Vivevu.Rules.Features;

/// <summary>What the garden sells.</summary>
public static class GardenRules
{
    /// <summary>Coins for a new plant.</summary>
    public const int PlantPrice = 500;

    /// <summary>Premium currency for another frame.</summary>
    public const int FramePrice = 60;

    /// <summary>Premium currency to bring a withered plant back.</summary>
    public const int RevivePrice = 20;

    public const int MostFrames = 3;

    /// <summary>Premium currency to end a plant's rest: one for each half hour begun.</summary>
    public static int EndRestPrice(long secondsLeft) => (int)(secondsLeft / 1800) + 1;
}

public enum PlantBuyCode
{
    Done = 0,
    NotEmpty = 1,
    TooPoor = 2,
}

public enum GardenFrameCode
{
    Done = 0,
    TooPoor = 1,
    AtLimit = 2,
}

public enum ReviveCode
{
    Done = 0,
    NotWithered = 1,
    TooPoor = 3,
}

public enum EndRestCode
{
    Done = 0,
    NotResting = 1,
    TooPoor = 4,
}

public enum PlantCareCode
{
    Done = 0,
    NotNow = 6,
}

/// <summary>The answer to entering a contest or placing an ornament.</summary>
public enum PlantCode
{
    Done = 0,
    NotPossible = 1,
}

public enum GardenStatusCode
{
    Done = 0,
    NobodyCame = 1,
    NoVisit = 2,
}

/// <summary>Codes below <see cref="OnlyWithered"/> come with the plants.</summary>
public enum GardenVisitCode
{
    Done = 0,
    OnlyWithered = 3,
    TodayAlready = 4,
}
