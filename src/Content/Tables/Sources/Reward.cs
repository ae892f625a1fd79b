using Vivevu.Rules;

namespace Vivevu.Content.Tables;

/// <summary>An amount of a currency, a unit or an item.</summary>
public readonly record struct Reward(int Category, int Id, int Count)
{
    public Reward(PresentType kind, int id, int count) : this((int)kind, id, count)
    {
    }

    /// <summary>How the lists call each kind, and the list that knows its ids.</summary>
    public static readonly IReadOnlyDictionary<string, (int Type, string? List)> Kinds
        = RewardKinds.ByWord.ToDictionary(kind => kind.Key, kind => ((int)kind.Value, ListOf(kind.Key)));

    private static string? ListOf(string word) => word switch
    {
        "money" or "prime" => null,
        "nakama" => "units",
        "card" => "cards",
        "deco" => "decoration",
        _ => word,
    };
}
