namespace Vivevu.Content.Tables;

/// <summary>An amount of a currency, a unit or an item.</summary>
public readonly record struct Reward(int Category, int Id, int Count)
{
    /// <summary>How the lists call each kind, and the list that knows its ids.</summary>
    public static readonly IReadOnlyDictionary<string, (int Type, string? List)> Kinds = new Dictionary<string, (int, string?)>
    {
        ["money"] = (0, null),
        ["prime"] = (1, null),
        ["nakama"] = (2, "units"),
        ["pazzle"] = (3, "pazzle"),
        ["unit"] = (4, "unit"),
        ["material"] = (5, "material"),
        ["peach"] = (6, "peach"),
        ["goldfish"] = (7, "goldfish"),
        ["card"] = (9, "cards"),
        ["event"] = (10, "event"),
        ["deco"] = (11, "decoration"),
    };
}
