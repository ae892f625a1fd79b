namespace Vivevu.Play;

/// <summary>Keeps a second copy of the game off a data folder: each would end the other's play and overwrite its files.</summary>
internal static class DataFolderLock
{
    /// <summary>Holds the folder until it is disposed or the program ends, however suddenly; null if another copy holds it.</summary>
    public static IDisposable? Take(string folder)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "in-use");

        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }
}
