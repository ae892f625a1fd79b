namespace Vivevu.Server.Events;

/// <summary>The player's records in all events.</summary>
public sealed class EventBook
{
    public Dictionary<int, EventRecord> Records { get; set; } = [];

    /// <summary>The most laps of any earlier run, for the events whose prologue the player has seen. Their stories stay won.</summary>
    public Dictionary<int, int> EarlierLaps { get; set; } = [];

    /// <summary>An event returns with the same prologue, so it is told in one run only.</summary>
    public bool HasSeenPrologue(int id) => EarlierLaps.ContainsKey(id) || Records.GetValueOrDefault(id) is { IsPrologueSeen: true };

    /// <summary>The most laps of any run; none if the player has never seen the event's prologue.</summary>
    public int? BestLaps(int id) => HasSeenPrologue(id) ? Math.Max(Records[id].Count, EarlierLaps.GetValueOrDefault(id)) : null;

    /// <summary>The record of the current run; one of an older run is replaced.</summary>
    public EventRecord For(int id, int run)
    {
        if (Records.TryGetValue(id, out var record) && record.Run >= run)
            return record;

        if (BestLaps(id) is { } laps)
            EarlierLaps[id] = laps;

        return Records[id] = new EventRecord { Run = run };
    }

    /// <summary>The same, read-only: a new record isn't stored.</summary>
    /// <remarks>A later run's record stays, or a clock that goes back, as on a journey west, would wipe it.</remarks>
    public EventRecord Look(int id, int run)
        => Records.TryGetValue(id, out var record) && record.Run >= run ? record : new EventRecord { Run = run };
}
