namespace Vivevu.Assets;

/// <summary>A file as it lies on this device now. When it changes it is another version, so what was read of one holds for good.</summary>
internal sealed record FileVersion(string Path, DateTime Time, long Length)
{
    public static FileVersion? Of(string path)
        => new FileInfo(path) is { Exists: true } info ? new FileVersion(info.FullName, info.LastWriteTimeUtc, info.Length) : null;

    public byte[] Read() => DiskFile.Read(Path) ?? [];
}
