using System.Collections.Concurrent;

namespace Vivevu.Engine;

/// <summary>The game's font in its weights. Each file is read when its first letter is needed.</summary>
public static class Fonts
{
    private static readonly ConcurrentDictionary<FontWeight, Font> loaded = [];
    private static string? folder;

    /// <summary>
    /// Where the font files lie, named by their weight: <c>700.ttf</c>, <c>800.ttf</c>, <c>900.ttf</c>.
    /// Without them texts are laid out but not seen.
    /// </summary>
    public static string? Folder
    {
        get => folder;
        set
        {
            if (folder == value)
                return;

            folder = value;
            Version++;
            loaded.Clear();
        }
    }

    /// <summary>Changes when other files are used, so that texts are laid out anew.</summary>
    internal static int Version { get; private set; }

    /// <summary>Any thread may ask, to have the file read ahead; only the game's thread may use the font.</summary>
    public static Font Of(FontWeight weight) => loaded.GetOrAdd(weight, Load);

    public static bool Has(FontWeight weight) => folder is not null && File.Exists(FileOf(weight, folder));

    /// <summary>The first font file that is missing or cut short in a folder, or null.</summary>
    public static string? FindBroken(string folder)
        => Enum.GetValues<FontWeight>().Select(weight => FileOf(weight, folder)).FirstOrDefault(file => !FontFile.IsWhole(file));

    private static string FileOf(FontWeight weight, string folder) => Path.Combine(folder, $"{(int)weight}.ttf");

    private static Font Load(FontWeight weight) => Has(weight) ? new Font(File.ReadAllBytes(FileOf(weight, folder!))) : new Font();
}
