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

    /// <summary>The day up to which visitors were reported.</summary>
    public int ReportedDay { get; set; }

    public List<Visit> Visitors { get; set; } = [];

    public List<Visit> Visits { get; set; } = [];

    public Plant? Find(long id) => Plants.Find(plant => plant.Id == id);

    public void AddFrame() => Plants.Add(new Plant { Id = Plants.Count + 1, IsEmpty = true });

    public static string KindOf(int breed, int colour) => $"{breed}:{colour}";

    public static void Log(List<Visit> log, string name, long now)
    {
        log.Insert(0, new Visit(name, now));

        if (log.Count > LogLength)
            log.RemoveAt(log.Count - 1);
    }
}
