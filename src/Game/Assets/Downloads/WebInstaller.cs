namespace Vivevu.Assets.Downloads;

/// <summary>Copies a movie, sound or voice file from the server onto this device, on other threads.</summary>
public sealed class WebInstaller : IDisposable
{
    private readonly Downloader downloader = new();

    /// <summary>Ends with whether the file is there. An older copy stays until the new one is whole.</summary>
    public async Task<bool> Copy(string url, string path)
        => await downloader.Get(url).ConfigureAwait(false) is { Bytes: { } bytes } && DiskFile.Keep(path, bytes, isMedia: true);

    public void Dispose() => downloader.Dispose();
}
