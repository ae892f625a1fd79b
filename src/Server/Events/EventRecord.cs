using System.Text.Json.Serialization;
using Vivevu.Rules.Features;
using Vivevu.Server.StageSelect;

namespace Vivevu.Server.Events;

/// <summary>How far the player is in one run of an event.</summary>
public sealed class EventRecord
{
    public int Run { get; set; }

    /// <summary>The five numbers as they are stored and sent. The properties below name them.</summary>
    public int[] Status { get; set; } = new int[5];

    /// <summary>The laps of a map, the streak of the clear loop, or the summed score of a ranking.</summary>
    [JsonIgnore]
    public int Count { get => Status[0]; set => Status[0] = value; }

    /// <summary>The clear loop's banked points.</summary>
    [JsonIgnore]
    public int Points { get => Status[1]; set => Status[1] = value; }

    /// <summary>Those that aren't banked yet.</summary>
    [JsonIgnore]
    public int NewPoints { get => Status[2]; set => Status[2] = value; }

    [JsonIgnore]
    public int NextReward { get => Math.Max(EventRules.FirstReward, Status[3]); set => Status[3] = value; }

    /// <summary>All clears of the clear loop, in a streak or not.</summary>
    [JsonIgnore]
    public int Clears { get => Status[4]; set => Status[4] = value; }

    /// <summary>The stage results of the current lap.</summary>
    public Dictionary<int, StageResult> Stages { get; set; } = [];

    /// <summary>How often each offer of the drop exchange was taken.</summary>
    public Dictionary<int, int> Exchanged { get; set; } = [];

    public bool IsPrologueSeen { get; set; }

    public int LoginDays { get; set; }

    public void BankPoints() => (Points, NewPoints) = ((int)Math.Min((long)Points + NewPoints, int.MaxValue), 0);
}
