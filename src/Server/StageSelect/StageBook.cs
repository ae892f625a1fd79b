using System.Text.Json.Serialization;
using Vivevu.Rules;

namespace Vivevu.Server.StageSelect;

/// <summary>The best that a player has reached in a stage: 1 to 3 stars, and a score.</summary>
public readonly record struct StageResult([property: JsonPropertyName("Souls")] int Stars, int Score);

/// <summary>The cleared main stages, and the open gates.</summary>
public sealed class StageBook
{
    public Dictionary<int, StageResult> Cleared { get; set; } = [];

    public HashSet<int> OpenBarriers { get; set; } = [];

    public int Stars() => StarCount.Of(stage => Cleared.TryGetValue(stage, out var result) ? result.Stars : -1);

    /// <summary>Keeps the better of the old and the new result, and returns how many stars were gained.</summary>
    public int Record(int stage, int stars, int score)
    {
        var old = Cleared.GetValueOrDefault(stage);
        Cleared[stage] = new StageResult(Math.Max(old.Stars, stars), Math.Max(old.Score, score));
        return Math.Max(0, stars - old.Stars);
    }
}
