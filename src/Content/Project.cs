using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Vivevu.Content;

/// <summary>The folder with all sources. Paths are given from its root, with forward slashes.</summary>
public sealed class Project(string root, string cache)
{
    // Some minutes of music take this much memory while they are played.
    private const long RoomForWork = 400_000_000;

    private readonly ConcurrentDictionary<string, byte[]> hashes = new();
    private readonly SemaphoreSlim room = new((int)Math.Max(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / RoomForWork, 1));

    /// <summary>The project that a folder lies in.</summary>
    public static string FindRoot(string folder)
    {
        for (var place = new DirectoryInfo(folder); place is not null; place = place.Parent)
        {
            if (File.Exists(Path.Combine(place.FullName, "Vivevu.slnx")))
                return place.FullName;
        }

        throw new DirectoryNotFoundException($"{folder} doesn't lie in the project.");
    }

    public string FullPath(string path) => Path.Combine(root, path);

    public string Text(string path) => Encoding.UTF8.GetString(Bytes(path));

    public byte[] Bytes(string path)
        => File.Exists(FullPath(path)) ? File.ReadAllBytes(FullPath(path)) : throw new FaultException(path, 0, "the file is missing.");

    /// <summary>The files of a folder whose names match a pattern such as "*.svg", in the order of their names.</summary>
    public IReadOnlyList<string> Files(string folder, string pattern = "*", bool withFolders = false)
    {
        if (!Directory.Exists(FullPath(folder)))
            return [];

        var depth = withFolders ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;
        return
        [
            .. Directory.EnumerateFiles(FullPath(folder), pattern, depth)
                .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'))
                .Where(file => !IsBuilt(file)).Order(StringComparer.Ordinal),
        ];
    }

    /// <summary>A text that changes with the content of any of these files and folders.</summary>
    public string Fingerprint(IEnumerable<string> inputs)
    {
        using var whole = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

        foreach (var input in inputs)
            whole.AppendData(hashes.GetOrAdd(input, Hash));

        return Convert.ToHexStringLower(whole.GetHashAndReset());
    }

    /// <summary>
    /// For work that takes long within a product: made once, and again only when its inputs change. No more of it runs at a time
    /// than the memory holds. The key names the piece of work and whatever else it depends on.
    /// </summary>
    public byte[] Keep(string key, IReadOnlyList<string> inputs, Func<byte[]> make)
    {
        var name = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key + '\n' + Fingerprint(inputs))));
        var path = Path.Combine(cache, name);

        if (File.Exists(path))
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return File.ReadAllBytes(path);
        }

        room.Wait();

        try
        {
            var bytes = make();
            WriteWhole(path, bytes);
            return bytes;
        }
        finally
        {
            room.Release();
        }
    }

    /// <summary>Throws away kept work that no build has asked for in a month.</summary>
    public void DeleteUnused() => DeleteOlder(cache, days: 30);

    /// <summary>Deletes the files of a folder that were last written or asked for more than some days ago.</summary>
    public static void DeleteOlder(string folder, int days)
    {
        if (!Directory.Exists(folder))
            return;

        foreach (var file in new DirectoryInfo(folder).EnumerateFiles()
            .Where(file => file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-days)))
            file.Delete();
    }

    /// <summary>Writes beside the old file and swaps, so that a stopped build never leaves half of one.</summary>
    public static void WriteWhole(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var fresh = $"{path}.{Guid.NewGuid():N}.tmp";

        try
        {
            File.WriteAllBytes(fresh, bytes);
            File.Move(fresh, path, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }

    /// <summary>What the compiler leaves beside the code is no source.</summary>
    private static bool IsBuilt(string file)
        => file.Contains("/bin/", StringComparison.Ordinal) || file.Contains("/obj/", StringComparison.Ordinal);

    private byte[] Hash(string input)
    {
        if (!Directory.Exists(FullPath(input)))
            return SHA256.HashData(Bytes(input));

        using var whole = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

        foreach (var file in Files(input, withFolders: true))
        {
            whole.AppendData(Encoding.UTF8.GetBytes(file));
            whole.AppendData(hashes.GetOrAdd(file, Hash));
        }

        return whole.GetHashAndReset();
    }
}
