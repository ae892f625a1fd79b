using Vivevu.App;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

public enum FileType
{
    Movie = 0,
    Sound = 1,
    Voice = 2,
}

/// <summary>Where movies, sounds and voices lie, on the server and on this device. A download run installs them.</summary>
public static class MediaPackManager
{
    public static ContentKind KindOf(FileType type) => type switch
    {
        FileType.Movie => ContentKind.Movie,
        FileType.Sound => ContentKind.Sound,
        _ => ContentKind.Voice,
    };

    public static string GetDestPath(FileType type) => Path.Combine(SystemFiles.Folder, type.ToString().ToLowerInvariant());

    public static string GetUrl(string fileName, FileType type) => AssetBundleManager.UrlOf(KindOf(type)) + fileName;

    public static string GetListUrl(FileType type) => GetUrl(KindOf(type).CheckList!, type);

    /// <summary>A movie archive by its name: the installed file, or before the first download the one that came with the game.</summary>
    public static string MoviePath(string archive)
    {
        var installed = Path.Combine(GetDestPath(FileType.Movie), archive + ContentKind.Movie.Extension);
        return File.Exists(installed) ? installed : ShippedMoviePath(archive);
    }

    public static string ShippedMoviePath(string archive) => Path.Combine(AppPackage.Folder, "movies", archive + ContentKind.Movie.Extension);

    /// <summary>Fetches a file into its folder. An older copy stays until the new one is whole.</summary>
    public static async Task<Download> StartInstall(string fileName, FileType type, Downloader downloader)
    {
        var download = await downloader.Get(GetUrl(fileName, type)).ConfigureAwait(false);
        var path = Path.Combine(GetDestPath(type), fileName);
        return download.Bytes is { } bytes ? download with { IsLost = !BundleCache.Keep(path, bytes) } : download;
    }

    /// <summary>Deletes a file, or all files of a folder.</summary>
    public static void DeletePack(string path)
    {
        foreach (var file in Directory.Exists(path) ? Directory.GetFiles(path) : [path])
            BundleCache.Delete(file);
    }

    public static void CachClear()
    {
        foreach (var type in Enum.GetValues<FileType>())
            DeletePack(GetDestPath(type));
    }
}
