namespace Vivevu.Tests.Economy;

/// <summary>A simulated player's state at the end of a day.</summary>
public sealed record DayReport
{
    public const string Head = " day | plays won | stage stars rank |  coins prime | level skill   all unpaid "
        + "| units cards recipes decos | items food | laps    loop | the favourite waits for";

    public int Day { get; init; }

    public int Plays { get; init; }

    public int Wins { get; init; }

    /// <summary>Main stages that are cleared.</summary>
    public int Stage { get; init; }

    public int Stars { get; init; }

    public int Rank { get; init; }

    public int Coins { get; init; }

    public int Prime { get; init; }

    /// <summary>Of the favourite unit, like the next two.</summary>
    public int Level { get; init; }

    public int LevelMax { get; init; }

    public int SkillLevel { get; init; }

    /// <summary>The favourite's id.</summary>
    public long Favourite { get; init; }

    /// <summary>What its tree asks for next, while it stands at a level cap that can still be raised; else empty.</summary>
    public string WaitsFor { get; init; } = "";

    /// <summary>Levels and skill levels of all units.</summary>
    public int Growth { get; init; }

    /// <summary>Different kinds of units ever owned.</summary>
    public int Units { get; init; }

    public int Cards { get; init; }

    public int Recipes { get; init; }

    public int Decorations { get; init; }

    /// <summary>In the running map event.</summary>
    public int Laps { get; init; }

    public int LoopPoints { get; init; }

    public int PuzzleItems { get; init; }

    public int Food { get; init; }

    /// <summary>Trainings that were left out for lack of coins.</summary>
    public int UnpaidTrainings { get; init; }

    public override string ToString()
        => $"{Day,4} | {Plays,5} {Wins,3} | {Stage,5} {Stars,5} {Rank,4} | {Coins,6} {Prime,5} "
            + $"| {Level,2}/{LevelMax,2} {SkillLevel,5} {Growth,5} {UnpaidTrainings,6} "
            + $"| {Units,5} {Cards,5} {Recipes,7} {Decorations,5} | {PuzzleItems,5} {Food,4} | {Laps,4} {LoopPoints,7} | {WaitsFor}";
}
