using Vivevu.Server.StageSelect;

namespace Vivevu.Server.Events;

/// <summary>
/// How far the player is in one run of an event. On a map the first number counts laps; in the clear loop they are the streak,
/// the banked points, those not yet banked, the next reward and all clears.
/// </summary>
public sealed class EventRecord
{
    public int Run { get; set; }

    public int[] Status { get; set; } = new int[5];

    /// <summary>The stage results of the current lap.</summary>
    public Dictionary<int, StageResult> Stages { get; set; } = [];

    /// <summary>How often each offer of the drop exchange was taken.</summary>
    public Dictionary<int, int> Exchanged { get; set; } = [];

    public bool IsPrologueSeen { get; set; }

    public int LoginDays { get; set; }

    /// <summary>Adds the clear loop's new points to the banked ones.</summary>
    public void BankPoints() => (Status[1], Status[2]) = ((int)Math.Min((long)Status[1] + Status[2], int.MaxValue), 0);
}

/// <summary>The player's records in all events.</summary>
public sealed class EventBook
{
    public Dictionary<int, EventRecord> Records { get; set; } = [];

    /// <summary>The record of the current run; one of an older run is replaced.</summary>
    public EventRecord For(int id, int run)
    {
        if (!Records.TryGetValue(id, out var record) || record.Run != run)
            Records[id] = record = new EventRecord { Run = run };

        return record;
    }

    /// <summary>The same, read-only: a new record isn't stored.</summary>
    public EventRecord Look(int id, int run) => Records.TryGetValue(id, out var record) && record.Run == run ? record : new EventRecord { Run = run };
}
