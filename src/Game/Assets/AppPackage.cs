using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>
/// The content that ships inside the game. It is there before anything was downloaded, and whatever goes wrong with that.
/// </summary>
public static class AppPackage
{
    public static string Folder { get; set; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static bool Has(string path) => File.Exists(Path.Combine(Folder, path.ToLowerInvariant()));

    /// <summary>A file's bytes, or null when the game shipped without it.</summary>
    public static byte[]? Read(string path) => DiskFile.Read(Path.Combine(Folder, path.ToLowerInvariant()));

    /// <summary>The folders of pictures in what an asset server hands out.</summary>
    public static string[] PictureFolders(string assets)
        => [.. new[] { ContentKind.Main, ContentKind.Chara, ContentKind.Gacha }.Select(kind => Path.Combine(assets, kind.Folder))];
}
