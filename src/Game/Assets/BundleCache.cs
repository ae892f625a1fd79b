namespace Vivevu.Assets;

/// <summary>
/// The bundles that were downloaded, by their names. A file is there as a whole or not at all.
/// Any thread may use it.
/// </summary>
public sealed class BundleCache(string folder, Downloader downloader)
{
    private const string Unfinished = ".part";

    public bool IsReady => true;

    /// <summary>Whether a name stands for a file of its own, and not for a place somewhere else on this device.</summary>
    public static bool IsName(string name)
        => name.Length > 0 && name[0] != '.' && name.AsSpan().IndexOfAny('/', '\\', ':') < 0 && Path.GetFileName(name) == name;

    /// <summary>The file from this device, or from the server. A full disk doesn't keep it from being shown.</summary>
    public async Task<Download> Get(string url, string name)
    {
        if (!IsName(name))
            return new Download(null, Error: $"{name} is no file name.");

        if (await Task.Run(() => Read(name)).ConfigureAwait(false) is { } kept)
            return new Download(kept);

        var download = await downloader.Get(url + name).ConfigureAwait(false);
        return download.Bytes is { } bytes ? download with { IsLost = !Keep(name, bytes) } : download;
    }

    /// <summary>Forgets a file, so that the next request fetches it anew.</summary>
    public void Clear(string name)
    {
        if (!IsName(name))
            return;

        try
        {
            File.Delete(Path.Combine(folder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing else can be done about it; the check lists will offer the file again.
        }
    }

    public void Clear()
    {
        if (!Directory.Exists(folder))
            return;

        foreach (var file in Directory.GetFiles(folder))
            Clear(Path.GetFileName(file));
    }

    private byte[]? Read(string name)
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(folder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private bool Keep(string name, byte[] bytes)
    {
        var path = Path.Combine(folder, name);
        var fresh = $"{path}.{Guid.NewGuid():N}{Unfinished}";

        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(fresh, bytes);
            File.Move(fresh, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Clear(Path.GetFileName(fresh));
            return false;
        }
    }
}
