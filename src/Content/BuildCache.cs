using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Content;

/// <summary>
/// Caches built files by the fingerprint of their inputs. Another copy of the project, or a step back to an older state,
/// takes them from here instead of making them anew.
/// </summary>
public sealed class BuildCache(string folder)
{
    public BuiltFile? Take(string product, string fingerprint)
    {
        var path = PathOf(product, fingerprint);
        BuiltFile? built = null;

        if (File.Exists(path))
        {
            Try(() => built = Read(path));
            Try(() => File.SetLastWriteTimeUtc(path, DateTime.UtcNow));
        }

        return built;
    }

    public void Put(string product, string fingerprint, BuiltFile built)
    {
        var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(built.Names.Count);

        foreach (var name in built.Names)
            writer.Write(name);

        writer.Write(built.Bytes.Length);
        writer.Write(built.Bytes);
        Try(() => Project.WriteWhole(PathOf(product, fingerprint), stream.ToArray()));
    }

    /// <summary>Deletes what no build has asked for in a week.</summary>
    public void DeleteUnused() => Try(() => Project.DeleteOlder(folder, days: 7));

    private static BuiltFile Read(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path));
        var names = new string[reader.ReadInt32()];

        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();

        var bytes = new byte[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(bytes);
        return new BuiltFile(bytes, names);
    }

    /// <summary>A cache that is damaged, full or write-protected costs time, but no build.</summary>
    private static void Try(Action use)
    {
        try
        {
            use();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
        }
    }

    private string PathOf(string product, string fingerprint)
        => Path.Combine(folder, Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{product}\n{fingerprint}"))));
}
