namespace Vivevu.Server.Garden;

/// <summary>An entry of the visit log, with the other player's name.</summary>
public readonly record struct Visit(string Name, long Time);

/// <summary>The player's garden: up to three frames, the plant encyclopedia and the visit logs.</summary>
public sealed class PlantGarden
{
    private const int LogLength = 30;

    public List<Plant> Plants { get; set; } = [];

    /// <summary>The kinds that were grown, as breed and colour; true until the player has seen them in the encyclopedia.</summary>
    public Dictionary<string, bool> Kinds { get; set; } = [];

    /// <summary>The day of the last visit to each friend.</summary>
    public Dictionary<long, int> Visited { get; set; } = [];

    /// <summary>The time up to which the visits of simulated friends are in the log.</summary>
    public long VisitorsUntil { get; set; }

    /// <summary>The friends who have come since the player was last told.</summary>
    public HashSet<long> Guests { get; set; } = [];

    public List<Visit> Visitors { get; set; } = [];

    public List<Visit> Visits { get; set; } = [];

    public Plant? Find(long id) => Plants.Find(plant => plant.Id == id);

    public void AddFrame() => Plants.Add(new Plant { Id = Plants.Count + 1, IsEmpty = true });

    /// <summary>Notes a friend's visit, for the log and for the gift that it leaves.</summary>
    public void Welcome(long id, string name, long time)
    {
        Guests.Add(id);
        Log(Visitors, name, time);
    }

    public static string KindOf(int breed, int colour) => $"{breed}:{colour}";

    public static void Log(List<Visit> log, string name, long time)
    {
        log.Insert(log.Count(visit => visit.Time > time), new Visit(name, time));

        if (log.Count > LogLength)
            log.RemoveAt(log.Count - 1);
    }
}
