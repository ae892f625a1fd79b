namespace Vivevu.Assets.Downloads;

/// <summary>Copies a movie, sound or voice file from the server onto this device, on other threads.</summary>
public sealed class WebInstaller : IDisposable
{
    private readonly Downloader downloader = new();

    /// <summary>An older copy stays until the new one is whole.</summary>
    public Task<Download> Copy(string url, string path) => downloader.Get(url, path, isMedia: true);

    public void Dispose() => downloader.Dispose();
}
