using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>
/// Pictures and motions of the game's own screens. They come with the game, are known from their first use on,
/// and take room in memory only while something shows them.
/// </summary>
public static class ShippedPictures
{
    [ProcessCache]
    private static readonly Dictionary<string, OpenBundle> read = [];

    private static readonly HashSet<string> known = [];

    /// <summary>Makes what some files hold known by name.</summary>
    public static void Use(params ReadOnlySpan<string> files)
    {
        foreach (var file in files)
        {
            if (known.Contains(file))
                continue;

            if ((read.GetValueOrDefault(file) ?? OpenBundle.Read(file, AppPackage.Read(file))) is { } bundle)
            {
                read[file] = bundle;
                known.Add(file);
                bundle.Show();
            }
            else
            {
                Faults.Unknown("shipped file", file);
            }
        }
    }

    /// <summary>Makes all names unknown again, as they are when the game starts.</summary>
    public static void Forget()
    {
        foreach (var bundle in read.Values)
            bundle.Dispose();

        known.Clear();
    }
}
