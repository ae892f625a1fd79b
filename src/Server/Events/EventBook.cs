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

    /// <summary>The most laps of any earlier run, for the events whose prologue the player has seen. Their stories stay won.</summary>
    public Dictionary<int, int> EarlierLaps { get; set; } = [];

    /// <summary>The most laps of any run; none if the player has never seen the event's prologue.</summary>
    public int? BestLaps(int id) => Records.GetValueOrDefault(id) is { IsPrologueSeen: true } record
        ? Math.Max(record.Status[0], EarlierLaps.GetValueOrDefault(id))
        : EarlierLaps.TryGetValue(id, out var laps) ? laps : null;

    /// <summary>The record of the current run; one of an older run is replaced.</summary>
    public EventRecord For(int id, int run)
    {
        if (Records.TryGetValue(id, out var record) && record.Run == run)
            return record;

        if (BestLaps(id) is { } laps)
            EarlierLaps[id] = laps;

        return Records[id] = new EventRecord { Run = run };
    }

    /// <summary>The same, read-only: a new record isn't stored.</summary>
    public EventRecord Look(int id, int run) => Records.TryGetValue(id, out var record) && record.Run == run ? record : new EventRecord { Run = run };
}
