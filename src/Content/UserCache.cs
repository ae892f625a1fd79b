namespace Vivevu.Content;

/// <summary>The user's cache folder: what is fetched or made once for all copies of the project.</summary>
public static class UserCache
{
    public static string Folder(string name) => Path.Combine(Root(), "vivevu", name);

    private static string Root()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

        if (OperatingSystem.IsWindows())
            return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);

        if (OperatingSystem.IsMacOS())
            return Path.Combine(home, "Library", "Caches");

        return Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set ? set : Path.Combine(home, ".cache");
    }
}
