using Vivevu.Engine;

namespace Vivevu.App;

/// <summary>
/// A small file that must not get lost. It is replaced in one move and the one before it is kept, so whenever the
/// program ends, however suddenly, at least one whole version is there.
/// </summary>
public static class KeptFile
{
    private const string Previous = ".old";
    private const string Fresh = ".new";

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);

        using (var file = new FileStream(path + Fresh, FileMode.Create))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }

        if (File.Exists(path))
            File.Move(path, path + Previous, overwrite: true);

        File.Move(path + Fresh, path, overwrite: true);
    }

    /// <summary>Takes the newest version that can be read: the file, what a broken-off change has left, or the one before.</summary>
    /// <param name="read">Tells whether a version makes sense.</param>
    public static bool Read(string path, Func<byte[], bool> read)
    {
        foreach (var version in (string[])[path, path + Fresh, path + Previous])
        {
            try
            {
                if (File.Exists(version) && read(File.ReadAllBytes(version)))
                    return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The next version may lie on a better part of the disk.
                Faults.Warn($"{version} can't be read: {error.Message}");
            }
        }

        return false;
    }
}
