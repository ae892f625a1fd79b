namespace Vivevu.Content.Pictures;

/// <summary>Every atlas of the game, ready to be built.</summary>
public static class AllPictures
{
    /// <param name="content">The folder "content" of the house.</param>
    public static IReadOnlyList<AtlasSource> Read(string content)
        => [.. DrawnPictures.Read(Path.Combine(content, "pictures"))];
}
