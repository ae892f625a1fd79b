using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Vivevu.Rules.Tables;

/// <summary>
/// Reads and writes the tables. A table is JSON: an object of row lists, whose columns are the properties of the records here.
/// </summary>
public static class TableRows
{
    private static readonly JsonSerializerOptions format = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { OnlyColumns } },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <exception cref="JsonException">The bytes are no such table.</exception>
    public static T Read<T>(ReadOnlySpan<byte> bytes) where T : class
        => JsonSerializer.Deserialize<T>(bytes, format) ?? throw new JsonException("The table is empty.");

    public static byte[] Write<T>(T table) where T : class => JsonSerializer.SerializeToUtf8Bytes(table, format);

    /// <summary>
    /// Rows by their key, in row order. The first of several rows with one key stays; the content program refuses such tables.
    /// </summary>
    internal static IReadOnlyDictionary<TKey, T> By<TKey, T>(IEnumerable<T> rows, Func<T, TKey> key) where TKey : notnull
    {
        var index = new Dictionary<TKey, T>();

        foreach (var row in rows)
            index.TryAdd(key(row), row);

        return index;
    }

    // What can't be set is no column: a table works it out from its rows.
    private static void OnlyColumns(JsonTypeInfo type)
    {
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            if (type.Properties[i].Set is null)
                type.Properties.RemoveAt(i);
        }
    }
}
