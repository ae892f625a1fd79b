using System.Text.Json.Serialization;
using Vivevu.Rules;

namespace Vivevu.Server.StageSelect;

/// <summary>The best that a player has reached in a stage: 1 to 3 stars, and a score.</summary>
public readonly record struct StageResult([property: JsonPropertyName("Souls")] int Stars, int Score)
{
    /// <summary>With a new result, of which stars and score each count only where they are better.</summary>
    public StageResult Best(int stars, int score) => new(Math.Max(Stars, stars), Math.Max(Score, score));
}

/// <summary>The cleared main stages, and the open gates.</summary>
public sealed class StageBook
{
    public Dictionary<int, StageResult> Cleared { get; set; } = [];

    public HashSet<int> OpenBarriers { get; set; } = [];

    public int Stars() => StarCount.Of(stage => Cleared.TryGetValue(stage, out var result) ? result.Stars : -1);

    public void Record(int stage, int stars, int score) => Cleared[stage] = Cleared.GetValueOrDefault(stage).Best(stars, score);
}
