using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>
/// Pictures and motions of the game's own screens. They come with the game, are known from their first use on,
/// and take room in memory only while something shows them.
/// </summary>
public static class ShippedPictures
{
    [ProcessCache]
    private static readonly HashSet<string> known = [];

    /// <summary>Makes what some files hold known by name. Files that are missing leave their places empty.</summary>
    public static void Use(params ReadOnlySpan<string> files)
    {
        foreach (var file in files)
        {
            if (known.Add(file))
                OpenBundle.Read(file, AppPackage.Read(file))?.Show();
        }
    }
}
