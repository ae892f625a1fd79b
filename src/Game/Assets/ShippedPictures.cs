using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>
/// Pictures and motions of the game's own screens, which have to be there at once. They are known from their first use on,
/// and take room in memory only in the scenes that show them. The server's copy of a file wins over the one in the package.
/// </summary>
public static class ShippedPictures
{
    private static readonly string[] common = ["interface", "effects"];

    [ProcessCache]
    private static readonly Dictionary<FileVersion, OpenBundle?> read = [];

    private static readonly Dictionary<string, List<OpenBundle>> known = [];

    /// <summary>The files that every scene shows; their textures stay.</summary>
    public static ReadOnlySpan<string> Common => common;

    /// <summary>Where the server's copies lie on this device.</summary>
    public static IReadOnlyList<string> ServerFolders { get; set; } = [];

    /// <summary>Makes what some files hold known by name.</summary>
    public static void Use(params ReadOnlySpan<string> files)
    {
        foreach (var file in files)
        {
            if (known.ContainsKey(file))
                continue;

            if (Copies(file).Count == 0)
                AssetBundleManager.instance?.FetchNow(file);

            if (Copies(file) is { Count: > 0 } copies)
                Show(file, copies);
            else
                Faults.Unknown("shipped file", file);
        }
    }

    /// <summary>Takes up the newer copies that a download has brought of the files in use.</summary>
    public static void Refresh()
    {
        foreach (var (file, shown) in known.ToList())
        {
            if (Copies(file) is not { Count: > 0 } copies || copies.SequenceEqual(shown))
                continue;

            shown.ForEach(bundle => bundle.Dispose());
            Show(file, copies);
        }
    }

    /// <summary>Makes all names unknown again, as they are when the game starts.</summary>
    public static void Forget()
    {
        foreach (var bundle in known.Values.SelectMany(copies => copies))
            bundle.Dispose();

        known.Clear();
    }

    /// <summary>The server's copy of a file, if it lies on this device already.</summary>
    internal static byte[]? ReadServerCopy(string file) => ServerCopy(file)?.Read();

    private static FileVersion? ServerCopy(string file)
        => ServerFolders.Select(folder => VersionIn(folder, file)).FirstOrDefault(version => version is not null);

    private static void Show(string file, List<OpenBundle> copies)
    {
        known[file] = copies;
        copies.ForEach(bundle => bundle.Show());

        if (common.Contains(file))
            copies.ForEach(bundle => bundle.Last());
    }

    // The package's copy stays beneath: a game that was just updated may need pictures that an earlier download lacks.
    private static List<OpenBundle> Copies(string file)
    {
        var shipped = VersionIn(AppPackage.Folder, file);
        return [.. new[] { Open(file, shipped, unlessLike: null), Open(file, ServerCopy(file), unlessLike: shipped) }.OfType<OpenBundle>()];
    }

    private static OpenBundle? Open(string file, FileVersion? version, FileVersion? unlessLike)
    {
        if (version is null)
            return null;

        if (read.TryGetValue(version, out var bundle))
            return bundle;

        var bytes = version.Read();

        if (unlessLike?.Length == version.Length && bytes.SequenceEqual(unlessLike.Read()))
            return read[version] = null;

        bundle = OpenBundle.Read(file, bytes);

        // A damaged download goes, so that it comes again.
        if (bundle is null && BundleCache.Holds(version.Path))
            DiskFile.Delete(version.Path);

        return read[version] = bundle;
    }

    private static FileVersion? VersionIn(string folder, string file) => FileVersion.Of(Path.Combine(folder, file.ToLowerInvariant()));
}
