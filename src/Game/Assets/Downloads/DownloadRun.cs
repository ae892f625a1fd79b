using System.Collections;
using System.Text;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets.Downloads;

/// <summary>The transfers of one download run and its error. They end with it, so a failed run can't disturb the next.</summary>
/// <param name="retry">Starts a new run, when the player asks for one after an error.</param>
public sealed class DownloadRun(BundleCache cache, Downloader downloader, MediaPackManager media, Action retry) : Node
{
    private const float PartDelay = 0.66f;

    /// <summary>What went wrong first; empty while all is well.</summary>
    public string strError { get; private set; } = "";

    public BundleCache Cache => cache;

    public MediaPackManager Media => media;

    /// <summary>Four parts of about the same size, in the order in which they start. None is empty.</summary>
    public static IEnumerable<string[]> Split(string[] names)
    {
        var (b, a) = Halve(names);
        (var c, a) = Halve(a);
        (var d, b) = Halve(b);
        return new[] { a, b, c, d }.Where(part => part.Length > 0);

        static (string[] First, string[] Second) Halve(string[] part) => (part[..(part.Length / 2)], part[(part.Length / 2)..]);
    }

    /// <summary>Whether something went wrong. If so, the player is asked to try again or to quit.</summary>
    public bool IsError()
    {
        if (strError.Length == 0)
            return false;

        Faults.Warn(strError);
        PopupManager.instance?.OpenRetryOrQuit(TextTable.Get("www_error_dl"), retry);
        return true;
    }

    /// <summary>Fetches a check list. The callback isn't called if it doesn't come.</summary>
    public IEnumerator IEGetFileTextInServer(Action<string> success, string url)
    {
        var fetching = downloader.Get(url).Counted();
        yield return Wait.Until(() => fetching.IsCompleted);

        if (fetching.Result.Bytes is { } bytes)
            success(Encoding.UTF8.GetString(bytes));
        else
            Fail(fetching.Result, "CRC", url);
    }

    /// <summary>Starts the fetch of a kind's bundles, and ends when its last part has started.</summary>
    public IEnumerator IEDownloadFromCrc(DL_AB kind, AssetBundleManager.Counter counter)
    {
        string[] names = [.. kind.dl_list.Keys];
        var isLarge = kind.crc_key is SystemFileUser.Keys.CRC_Main or SystemFileUser.Keys.CRC_Chara;

        foreach (var (index, part) in (isLarge ? Split(names) : [names]).Index())
        {
            if (index > 0)
                yield return Wait.RealSeconds(PartDelay);

            Run(IEDownloadFromCrc(part, kind, counter));
        }
    }

    /// <summary>Fetches all of a kind's bundles side by side, with no progress to show.</summary>
    public async Task FetchAtOnce(DL_AB kind)
    {
        string[] names = [.. kind.dl_list.Keys];
        var downloads = await Task.WhenAll(names.Select(name => kind.Fetch(name, cache))).ConfigureAwait(false);

        foreach (var (name, download) in names.Zip(downloads))
            Note(kind, name, download);
    }

    private IEnumerator IEDownloadFromCrc(string[] names, DL_AB kind, AssetBundleManager.Counter counter)
    {
        foreach (var name in names)
        {
            yield return IEDownload(kind, name);

            if (strError.Length > 0)
                yield break;

            counter.Add();
            counter.Show();
        }
    }

    private IEnumerator IEDownload(DL_AB kind, string name)
    {
        var fetching = Task.Run(() => kind.Fetch(name, cache)).Counted();

        // Always a frame, however quick the file is, so that a drive plays the same way each time.
        do
        {
            yield return null;
        }
        while (!fetching.IsCompleted);

        Note(kind, name, fetching.Result);
    }

    private void Note(DL_AB kind, string name, Download download)
    {
        if (download.Bytes is null)
            Fail(download, "AssetBundle download", name);

        kind.Note(name, download);
    }

    private void Fail(Download download, string step, string file)
    {
        if (strError.Length == 0)
            strError = download.Error is { } error
                ? $"NetWorking Error({step}) : {error}\n{file}"
                : $"ResponceCode Error({step}) : {download.Status}\n{file}";
    }
}
