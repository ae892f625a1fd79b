using Vivevu.App;

namespace Vivevu.Assets;

/// <summary>
/// The bundles that were downloaded, by their names. A file is there as a whole or not at all.
/// Any thread may use it.
/// </summary>
public sealed class BundleCache(string folder, Downloader downloader)
{
    /// <summary>Where the game keeps them.</summary>
    public static string UsualFolder => Path.Combine(SystemFiles.Folder, "bundles");

    /// <summary>Whether a file is a download, which may go and come again.</summary>
    public static bool Holds(string path) => Path.GetDirectoryName(path) == Path.GetFullPath(UsualFolder);

    /// <summary>The checksum of a download as the lists carry it.</summary>
    public static uint? ChecksumOf(string name) => DiskFile.IsName(name) ? (uint?)DiskFile.Checksum(Path.Combine(UsualFolder, name)) : null;

    public bool Has(string name) => File.Exists(Path.Combine(folder, name));

    /// <summary>The file from this device, or from the server. A full disk doesn't keep it from being shown.</summary>
    public async Task<Download> Get(string url, string name)
    {
        if (!DiskFile.IsName(name))
            return new Download(null, Error: $"{name} is no file name.");

        if (await Task.Run(() => DiskFile.Read(Path.Combine(folder, name))).ConfigureAwait(false) is { } kept)
            return new Download(kept);

        return await downloader.Get(url + name, Path.Combine(folder, name), isMedia: false).ConfigureAwait(false);
    }

    /// <summary>Forgets a file, so that the next request fetches it anew.</summary>
    public void Clear(string name)
    {
        if (DiskFile.IsName(name))
            DiskFile.Delete(Path.Combine(folder, name));
    }

    public void Clear()
    {
        if (!Directory.Exists(folder))
            return;

        foreach (var file in Directory.GetFiles(folder))
            Clear(Path.GetFileName(file));
    }
}
