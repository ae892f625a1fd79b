using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

public enum FileType
{
    Movie = 0,
    Sound = 1,
    Voice = 2,
}

/// <summary>Installs movies, sounds and voices, and knows where they lie, on the server and on this device.</summary>
public sealed class MediaPackManager : Node
{
    private WebInstaller? _installer;
    private bool _isFinishInstall = true;

    public MediaPackManager() => InitializeInstaller();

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
        var installed = InstalledPath(archive, FileType.Movie);
        return File.Exists(installed) ? installed : ShippedMoviePath(archive);
    }

    public static string ShippedMoviePath(string archive)
        => Path.Combine(AppPackage.Folder, "movies", archive + ContentKind.Movie.Extension);

    /// <summary>Where a listed file lies on this device once it has been installed.</summary>
    public static string InstalledPath(string name, FileType type) => Path.Combine(GetDestPath(type), name + KindOf(type).Extension);

    /// <summary>Reads what is installed for its checksums, which takes a moment and otherwise happens at the login.</summary>
    public static void ReadChecksums()
    {
        foreach (var file in Enum.GetValues<FileType>().Select(GetDestPath).Where(Directory.Exists).SelectMany(Directory.GetFiles))
            DiskFile.Checksum(file);
    }

    /// <summary>Deletes a file, or all files of a folder.</summary>
    public static void DeletePack(string path)
    {
        foreach (var file in Directory.Exists(path) ? Directory.GetFiles(path) : [path])
            DiskFile.Delete(file);
    }

    public static void CachClear()
    {
        foreach (var type in Enum.GetValues<FileType>())
            DeletePack(GetDestPath(type));
    }

    public bool IsFinishInstall() => _isFinishInstall;

    /// <summary>Installs the listed files one after another. One that fails counts too, and stops nothing.</summary>
    /// <param name="files">Names and checksums.</param>
    /// <param name="tell">Hears what came of each file.</param>
    public IEnumerator LoadPack(
        IReadOnlyDictionary<string, ulong> files, FileType type, AssetBundleManager.Counter counter, Action<string, Download> tell)
    {
        _isFinishInstall = false;

        try
        {
            foreach (var name in files.Keys)
            {
                var install = StartInstall(name, type).Counted();

                do
                {
                    counter.Show();
                    yield return null;
                }
                while (!install.IsCompleted);

                tell(name, install.Result);
                counter.Add();
            }
        }
        finally
        {
            _isFinishInstall = true;
        }
    }

    /// <summary>Fetches a listed file into its folder.</summary>
    public async Task<Download> StartInstall(string name, FileType type)
    {
        var file = name + KindOf(type).Extension;

        var download = DiskFile.IsName(name) && _installer is { } installer
            ? await installer.Copy(GetUrl(file, type), InstalledPath(name, type)).ConfigureAwait(false)
            : default;

        if (download.Bytes is null || download.IsLost)
            Faults.Warn($"{file} wasn't installed.");

        return download;
    }

    protected override void OnDestroyed() => DestroyInstaller();

    private void InitializeInstaller() => _installer = new WebInstaller();

    private void DestroyInstaller()
    {
        _installer?.Dispose();
        _installer = null;
    }
}
