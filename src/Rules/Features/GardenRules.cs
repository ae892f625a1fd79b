namespace Vivevu.Rules.Features;

/// <summary>What the garden sells, and the measures of its plants.</summary>
public static class GardenRules
{
    /// <summary>Coins for a new plant.</summary>
    public const int PlantPrice = 500;

    /// <summary>Premium currency for another frame.</summary>
    public const int FramePrice = 60;

    /// <summary>Premium currency to bring a withered plant back.</summary>
    public const int RevivePrice = 20;

    public const int MostFrames = 3;

    /// <summary>From this size on a plant is no fry any more, and may enter a contest.</summary>
    public const int GrownSize = 1000;

    /// <summary>The top of each of a plant's five stats.</summary>
    public const int StatMax = 5000;

    public const int Breeds = 5;
    public const int Colours = 5;
    public const int PatternLayers = 3;
    public const int PatternColours = 4;
    public const int OrnamentSlots = 4;

    /// <summary>The condition by which the game knows a plant that was left alone for too long.</summary>
    public const string Drooping = "ぐったり…";

    /// <summary>Premium currency to end a plant's rest: one for each half hour begun.</summary>
    public static int EndRestPrice(long secondsLeft) => (int)(secondsLeft / 1800) + 1;
}

/// <summary>The items that a plant is cared for with.</summary>
public enum CareItem
{
    Water = 1,
    Sake = 2,
    Manure = 3,
    Feed = 4,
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

/// <summary>What the game asks about the garden.</summary>
public enum GardenStatusMode
{
    OwnPlants = 0,
    OpenVisit = 1,
    NewVisitors = 2,
}

public enum GardenStatusCode
{
    Done = 0,

    /// <summary>To the question for visitors.</summary>
    NobodyCame = 1,

    /// <summary>To the question for an open visit.</summary>
    CareUnsent = NobodyCame,
    NoVisit = 2,
}

/// <summary>Codes below <see cref="Over"/> come with the plants.</summary>
public enum GardenVisitCode
{
    Done = 0,
    Over = 2,
    OnlyWithered = 3,
    TodayAlready = 4,
}
