using System.Collections.Concurrent;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Reads, writes and deletes files of content on any thread. A disk that fails is an answer, never an exception.</summary>
internal static class DiskFile
{
    private const string Unfinished = ".part";
    private const int ReadAhead = 1 << 16;

    [ProcessCache]
    private static readonly ConcurrentDictionary<FileVersion, ulong> checksums = [];

    /// <summary>Whether a name stands for a file of its own, and not for a place somewhere else on this device.</summary>
    public static bool IsName(string name)
        => name.Length > 0 && name[0] != '.' && name.AsSpan().IndexOfAny("/\\:\0") < 0 && Path.GetFileName(name) == name;

    /// <summary>Puts a file in its place in one move. False when there is no room for it.</summary>
    /// <param name="isMedia">
    /// Waits until it has reached the disk, so that the check list, which does so at once, isn't there before it.
    /// A picture doesn't hold the screen up for that: one that gets lost comes again within a moment.
    /// </param>
    public static bool Keep(string path, byte[] bytes, bool isMedia)
    {
        var fresh = $"{path}.{Guid.NewGuid():N}{Unfinished}";

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);

            using (var file = new FileStream(fresh, FileMode.CreateNew))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: isMedia);
            }

            // Nothing but this file belongs there.
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);

            // Windows moves nothing over a file that is open, as the music's is, but it does replace one.
            if (File.Exists(path))
                File.Replace(fresh, path, destinationBackupFileName: null);
            else
                File.Move(fresh, path, overwrite: true);

            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Delete(fresh);
            return false;
        }
    }

    public static void Delete(string path)
    {
        try
        {
            // A missing folder would throw, which is slow, and a first run clears a thousand files that were never there.
            if (File.Exists(path))
                File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Nothing else can be done about it; the check lists will offer the file again.
        }
    }

    /// <summary>Deletes what a run that ended suddenly was writing into a folder.</summary>
    public static void DeleteUnfinished(string folder)
    {
        if (!Directory.Exists(folder))
            return;

        foreach (var file in Directory.GetFiles(folder, "*" + Unfinished))
            Delete(file);
    }

    /// <summary>A file's checksum, or null when it can't be read. Each file is read for it once, and again after it has changed.</summary>
    public static ulong? Checksum(string path)
    {
        if (FileVersion.Of(path) is not { } version)
            return null;

        if (checksums.TryGetValue(version, out var known))
            return known;

        try
        {
            // The music is too large to hold in memory for that.
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, ReadAhead);
            return checksums[version] = CheckList.Checksum(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>A file's bytes, or null when it can't be read.</summary>
    public static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }
}
