using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Wire;

namespace Vivevu.Garden;

/// <summary>The logs of visits, as they were when the garden was last entered.</summary>
public static class KingyoLogData
{
    public static IReadOnlyList<LogData> careList { get; private set; } = [];

    /// <summary>Who came to the player's garden.</summary>
    public static IReadOnlyList<LogData> visitList { get; private set; } = [];

    public static IReadOnlyList<LogData> toVisitList { get; private set; } = [];

    /// <summary>A log that the reply lacks stays as it was.</summary>
    public static void Set(Dictionary<string, object?> data)
    {
        careList = Read(GardenKey.CareLog) ?? careList;
        visitList = Read(GardenKey.VisitLog) ?? visitList;
        toVisitList = Read(GardenKey.ToVisitLog) ?? toVisitList;

        List<LogData>? Read(string key) => (data.GetValueOrDefault(key) as List<object?>)?.OfType<Dictionary<string, object?>>()
            .Select(row => new LogData(row.Text(GardenKey.LogName), UnixDatetime.ToDateTime(row.Long(GardenKey.LogTime))))
            .ToList();
    }

    public sealed record LogData(string name, DateTime date);
}
