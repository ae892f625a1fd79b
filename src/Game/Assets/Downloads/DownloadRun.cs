using Vivevu.Engine;

namespace Vivevu.Assets.Downloads;

/// <summary>Fetches everything that is new on the server, several files at a time, and counts them.</summary>
/// <remarks>The game can't do without a bundle, so a missing one ends the run. A missing movie, sound or voice only comes later.</remarks>
internal sealed class DownloadRun(IReadOnlyList<DL> kinds, BundleCache cache, Downloader downloader) : IDisposable
{
    private const int FilesAtATime = 8;
    private const int GaugeSteps = 100;

    private readonly CancellationTokenSource end = new();
    private readonly SemaphoreSlim steps = new(0);
    private int done;

    /// <summary>Files that have come.</summary>
    public int now => Volatile.Read(ref done);

    public int max { get; } = kinds.Sum(kind => kind.GetDLCount());

    public float progress => (float)now / Math.Max(1, max);

    /// <summary>Ends when the gauge has moved on by a step.</summary>
    public Task NextStep() => steps.WaitAsync();

    /// <summary>Ends with null when all files are there, else with what went wrong.</summary>
    public async Task<string?> Fetch()
    {
        string? error = null;
        var files = kinds.SelectMany(kind => kind.dl_list.Keys.Select(name => (kind, name)));
        var way = new ParallelOptions { MaxDegreeOfParallelism = FilesAtATime, CancellationToken = end.Token };

        try
        {
            await Parallel.ForEachAsync(files, way, async (file, _) =>
            {
                var download = await file.kind.Fetch(file.name, cache, downloader).ConfigureAwait(false);

                if (download.Bytes is null && !file.kind.Kind.IsMedia)
                {
                    error = $"{file.name}: {download.Error ?? $"{download.Status}"}";
                    await end.CancelAsync().ConfigureAwait(false);
                }

                if (download.Bytes is null || download.IsLost)
                {
                    Faults.Warn($"{file.name} wasn't installed: {download.Error ?? $"{download.Status}"}");
                    file.kind.HasLostFiles = true;
                }

                if (Interlocked.Increment(ref done) % Math.Max(1, max / GaugeSteps) == 0)
                    steps.Release();
            }).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            error ??= "The run was stopped.";
        }

        return error;
    }

    public void Dispose() => end.Cancel();
}
