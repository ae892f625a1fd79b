namespace Vivevu.Assets.Downloads;

/// <summary>Fetches everything that is new on the server, several files at a time, and counts them. It ends at the first failure.</summary>
internal sealed class DownloadRun(IReadOnlyList<DL> kinds, BundleCache cache, Downloader downloader) : IDisposable
{
    private const int FilesAtATime = 8;

    private readonly CancellationTokenSource end = new();
    private int done;

    /// <summary>Files that have come.</summary>
    public int now => Volatile.Read(ref done);

    public int max { get; } = kinds.Sum(kind => kind.GetDLCount());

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

                if (download.Bytes is null)
                {
                    error = $"{file.name}: {download.Error ?? $"{download.Status}"}";
                    await end.CancelAsync().ConfigureAwait(false);
                }

                if (download.IsLost)
                    file.kind.HasLostFiles = true;

                Interlocked.Increment(ref done);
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
