using Vivevu.App;

namespace Vivevu.Assets;

/// <summary>
/// The bundles that were downloaded, by their names. A file is there as a whole or not at all.
/// Any thread may use it.
/// </summary>
public sealed class BundleCache(string folder, Downloader downloader)
{
    private const string Unfinished = ".part";

    /// <summary>Where the game keeps them.</summary>
    public static string UsualFolder => Path.Combine(SystemFiles.Folder, "bundles");

    /// <summary>Whether a name stands for a file of its own, and not for a place somewhere else on this device.</summary>
    public static bool IsName(string name)
        => name.Length > 0 && name[0] != '.' && name.AsSpan().IndexOfAny('/', '\\', ':') < 0 && Path.GetFileName(name) == name;

    /// <summary>The file from this device, or from the server. A full disk doesn't keep it from being shown.</summary>
    public async Task<Download> Get(string url, string name)
    {
        if (!IsName(name))
            return new Download(null, Error: $"{name} is no file name.");

        if (await Task.Run(() => ReadFile(Path.Combine(folder, name))).ConfigureAwait(false) is { } kept)
            return new Download(kept);

        var download = await downloader.Get(url + name).ConfigureAwait(false);
        return download.Bytes is { } bytes ? download with { IsLost = !Keep(Path.Combine(folder, name), bytes) } : download;
    }

    /// <summary>Forgets a file, so that the next request fetches it anew.</summary>
    public void Clear(string name)
    {
        if (IsName(name))
            Delete(Path.Combine(folder, name));
    }

    public void Clear()
    {
        if (!Directory.Exists(folder))
            return;

        foreach (var file in Directory.GetFiles(folder))
            Clear(Path.GetFileName(file));
    }

    /// <summary>Puts a file in its place in one move. False when there is no room for it.</summary>
    internal static bool Keep(string path, byte[] bytes)
    {
        var fresh = $"{path}.{Guid.NewGuid():N}{Unfinished}";

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(fresh, bytes);
            File.Move(fresh, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Delete(fresh);
            return false;
        }
    }

    internal static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing else can be done about it; the check lists will offer the file again.
        }
    }

    /// <summary>A file's bytes, or null when it can't be read.</summary>
    internal static byte[]? ReadFile(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }
}
