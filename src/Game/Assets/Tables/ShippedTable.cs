using System.Text.Json;
using Vivevu.Engine;
using Vivevu.Rules.Tables;

namespace Vivevu.Assets.Tables;

/// <summary>Copies of tables inside the game, for the time before the tables are loaded and for when they can't be.</summary>
internal static class ShippedTable
{
    public static T Read<T>(string name)
        where T : class, new()
    {
        try
        {
            if (AppPackage.Read($"scriptable/system/{name}") is { } rows)
                return TableRows.Read<T>(rows);

            Faults.Unknown("shipped table", name);
        }
        catch (JsonException error)
        {
            Faults.Report($"The shipped table {name} can't be read: {error.Message}");
        }

        // An empty table is less bad than no game.
        return new T();
    }
}
