using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;

namespace Vivevu.Content.Fonts;

/// <summary>
/// The game's font, M PLUS Rounded 1c, in its three weights. npm brings it once into the user's cache folder, where all
/// copies of the project find it.
/// </summary>
public static class FontFiles
{
    private const string Package = "@expo-google-fonts/m-plus-rounded-1c@0.4.4";
    private const string Licence = "LICENSE.txt";

    private static readonly int[] weights = [700, 800, 900];
    private static readonly Lock access = new();

    /// <summary>The file of a weight.</summary>
    public static string Find(int weight) => Path.Combine(Bring(), $"{weight}.ttf");

    /// <summary>Puts the font and its licence beside the rest of what ships with the game.</summary>
    public static void CopyTo(string folder)
    {
        var cache = Bring();
        Directory.CreateDirectory(folder);

        foreach (var file in weights.Select(weight => $"{weight}.ttf").Append(Licence))
        {
            if (!File.Exists(Path.Combine(folder, file)))
                Project.WriteWhole(Path.Combine(folder, file), File.ReadAllBytes(Path.Combine(cache, file)));
        }
    }

    private static string Bring()
    {
        var cache = Path.Combine(CacheFolder(), "vivevu", "fonts");

        lock (access)
        {
            // The licence is written last.
            if (!File.Exists(Path.Combine(cache, Licence)))
                Fetch(cache);
        }

        return cache;
    }

    private static void Fetch(string cache)
    {
        Console.WriteLine("Fetching the font M PLUS Rounded 1c ...");
        var parcel = Directory.CreateTempSubdirectory("vivevu-font");

        try
        {
            if (!Pack(parcel.FullName))
                throw new IOException($"npm could not fetch {Package}. Is Node.js installed, and the network there?");

            Unpack(parcel.GetFiles("*.tgz").Single().FullName, cache);
        }
        finally
        {
            parcel.Delete(recursive: true);
        }
    }

    private static bool Pack(string folder)
    {
        string[] command = ["npm", "pack", "--silent", Package];

        // On Windows npm is a script, which only the shell finds.
        if (OperatingSystem.IsWindows())
            command = ["cmd", "/c", .. command];

        try
        {
            using var npm = Process.Start(new ProcessStartInfo(command[0], command[1..]) { WorkingDirectory = folder, RedirectStandardOutput = true })!;
            npm.StandardOutput.ReadToEnd();
            npm.WaitForExit();
            return npm.ExitCode == 0;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return false;
        }
    }

    private static void Unpack(string parcel, string cache)
    {
        using var tar = new TarReader(new GZipStream(File.OpenRead(parcel), CompressionMode.Decompress));
        var files = new Dictionary<string, byte[]>();

        while (tar.GetNextEntry() is { } entry)
        {
            if (NameOf(entry.Name) is not { } name)
                continue;

            var content = new MemoryStream();
            entry.DataStream!.CopyTo(content);
            files[name] = content.ToArray();
        }

        foreach (var name in weights.Select(weight => $"{weight}.ttf").Append(Licence))
            Project.WriteWhole(Path.Combine(cache, name), files[name]);
    }

    private static string? NameOf(string entry)
    {
        if (entry.EndsWith("/LICENSE_FONT", StringComparison.Ordinal))
            return Licence;

        foreach (var weight in weights)
        {
            if (entry.EndsWith(".ttf", StringComparison.Ordinal) && entry.Contains($"_{weight}", StringComparison.Ordinal))
                return $"{weight}.ttf";
        }

        return null;
    }

    private static string CacheFolder()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

        if (OperatingSystem.IsWindows())
            return Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);

        if (OperatingSystem.IsMacOS())
            return Path.Combine(home, "Library", "Caches");

        return Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } set ? set : Path.Combine(home, ".cache");
    }
}
