using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vivevu.Content;

/// <summary>The record of a built file, by which the next build knows whether it is up to date.</summary>
public sealed record LedgerLine(string Fingerprint, ulong Checksum, long Size, IReadOnlyList<string> Names);

[JsonSerializable(typeof(SortedDictionary<string, LedgerLine>))]
internal sealed partial class LedgerJson : JsonSerializerContext;

/// <summary>The lines of all files by their path in the output folder.</summary>
public static class Ledger
{
    public static SortedDictionary<string, LedgerLine> Read(string path)
    {
        try
        {
            if (File.Exists(path)
                && JsonSerializer.Deserialize(File.ReadAllBytes(path), LedgerJson.Default.SortedDictionaryStringLedgerLine) is { } lines)
                return new(lines, StringComparer.Ordinal);
        }
        catch (JsonException)
        {
            // An unreadable ledger only costs a full build.
        }

        return new(StringComparer.Ordinal);
    }

    public static void Write(string path, SortedDictionary<string, LedgerLine> lines)
        => Project.WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(lines, LedgerJson.Default.SortedDictionaryStringLedgerLine));
}
