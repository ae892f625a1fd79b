using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Rules.Bundles;

/// <summary>A file of the asset server: its name, a checksum that changes with its content, and its size in bytes.</summary>
public readonly record struct CheckLine(string Name, ulong Checksum, long Size);

/// <summary>The list by which the game learns which files are new: one "name:checksum:size" a line.</summary>
public static class CheckList
{
    /// <summary>The checksum of a file's bytes; bundle lists carry its lower half.</summary>
    public static ulong Checksum(byte[] bytes) => BinaryPrimitives.ReadUInt64LittleEndian(SHA256.HashData(bytes));

    public static ulong Checksum(Stream file) => BinaryPrimitives.ReadUInt64LittleEndian(SHA256.HashData(file));

    /// <summary>Media lists carry 64 bits as hexadecimal digits, bundle lists 32 bits as a decimal number.</summary>
    public static string Write(IEnumerable<CheckLine> lines, bool isMedia)
    {
        var text = new StringBuilder();

        foreach (var (name, checksum, size) in lines)
            text.Append(
                CultureInfo.InvariantCulture, $"{name}:{(isMedia ? checksum.ToString("x16") : ((uint)checksum).ToString())}:{size}\n");

        return text.ToString();
    }

    /// <summary>Reads up to the first empty line. A line that makes no sense, or names a file again, is told and passed over.</summary>
    public static IReadOnlyList<CheckLine> Read(string text, bool isMedia, Action<string>? tellBadLine = null)
    {
        var lines = new List<CheckLine>();
        var names = new HashSet<string>();

        foreach (var line in text.Split('\n').TakeWhile(line => !string.IsNullOrWhiteSpace(line)))
        {
            if (Parse(line.Split(':'), isMedia) is { } file && names.Add(file.Name))
                lines.Add(file);
            else
                tellBadLine?.Invoke(line);
        }

        return lines;
    }

    private static CheckLine? Parse(string[] fields, bool isMedia)
    {
        if (fields.Length < 2 || fields[0].Length == 0)
            return null;

        ulong checksum;

        if (isMedia)
        {
            const NumberStyles Hexadecimal =
                NumberStyles.AllowHexSpecifier | NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite;

            if (!ulong.TryParse(fields[1], Hexadecimal, CultureInfo.InvariantCulture, out checksum))
                return null;
        }
        else if (uint.TryParse(fields[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var shortChecksum))
            checksum = shortChecksum;
        else
            return null;

        // Without a size the file still counts as one to fetch; the notice then shows a little less.
        long size = 0;
        if (fields.Length > 2)
            _ = long.TryParse(fields[2], NumberStyles.Integer, CultureInfo.InvariantCulture, out size);

        return new CheckLine(fields[0], checksum, size);
    }
}
