namespace Vivevu.Rules;

/// <summary>Where the content program leaves the font once, for all copies of the game that this user has.</summary>
public static class FontFolder
{
    /// <summary>The weights that the game uses; each file is named after its own.</summary>
    public static readonly IReadOnlyList<int> Weights = [700, 800, 900];

    public static string Path { get; } = System.IO.Path.Combine(CacheFolder(), "vivevu", "fonts");

    public static bool IsComplete => Weights.All(weight => File.Exists(FileOf(weight)));

    public static string FileOf(int weight) => System.IO.Path.Combine(Path, $"{weight}.ttf");

    private static string CacheFolder()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

        if (OperatingSystem.IsWindows())
            return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);

        if (OperatingSystem.IsMacOS())
            return System.IO.Path.Combine(home, "Library", "Caches");

        return Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set ? set : System.IO.Path.Combine(home, ".cache");
    }
}
