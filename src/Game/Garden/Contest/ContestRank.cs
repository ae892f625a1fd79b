namespace Vivevu.Garden;

/// <summary>How a rank is staged: its rosette, from 0 for the best, and the judge's comments that fit it.</summary>
public sealed record ContestRank(string Letters, int Group, int FirstComment, int Comments)
{
    /// <summary>A rank that isn't known is staged as the lowest.</summary>
    public static ContestRank Of(string rank) => rank.ToUpperInvariant() switch
    {
        "SSS" => new("SSS", 0, 0, 2),
        "SS" => new("SS", 1, 2, 2),
        "S" => new("S", 2, 4, 2),
        "A" => new("A", 3, 6, 2),
        "B" => new("B", 4, 8, 3),
        var letters => new(letters, 5, 11, 3),
    };
}
