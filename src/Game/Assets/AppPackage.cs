namespace Vivevu.Assets;

/// <summary>The content that ships inside the game. It is there before anything was downloaded, and whatever goes wrong with that.</summary>
public static class AppPackage
{
    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>A file's bytes, or null when the game shipped without it.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(Folder, path.ToLowerInvariant()));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }
}
