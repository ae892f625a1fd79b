using System.Collections;
using System.Text;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets;

/// <summary>Downloads what is new on the server, and shows the progress.</summary>
public sealed partial class AssetBundleManager
{
    private const float Megabyte = 1024 * 1024;

    private Routine? run;

    /// <summary>Fetches whatever is new; <see cref="isDownloading"/> until that has ended well.</summary>
    public void DownloadAssetBundle()
    {
        if (isVoiceDounloadOnly)
            DownloadAssetBundle(SystemFileUser.Keys.CRC_Voice);
        else
            Download(dls);

        isVoiceDounloadOnly = false;
    }

    public void DownloadAssetBundle(SystemFileUser.Keys key) => Download([.. dls.Where(kind => kind.crc_key == key)]);

    /// <summary>Forgets everything that was downloaded. The next run offers all of it again.</summary>
    public void CachClear()
    {
        Cache.Clear();
        MediaPackManager.CachClear();
        SetupURL();

        foreach (var kind in dls)
            kind.CachClear();

        SystemFileUser.instance.Save();
    }

    private static string SizeOf(IEnumerable<DL> kinds) => $"{MathF.Ceiling(kinds.Sum(kind => kind.GetDLSize()) / Megabyte)}";

    private void Download(DL[] kinds)
    {
        run?.Stop();
        isDownloading = true;
        run = Run(IEDownloadAll(kinds));
    }

    private IEnumerator IEDownloadAll(DL[] kinds)
    {
        foreach (var kind in kinds)
            kind.LoadStoredList();

        var lists = Task.WhenAll(kinds.Select(kind => downloader.Get(kind.ListUrl))).Counted();
        yield return Wait.Until(() => lists.IsCompleted);

        foreach (var (kind, list) in kinds.Zip(lists.Result))
        {
            if (list.Bytes is null)
            {
                OfferRetry(kinds, $"{kind.ListUrl}: {list.Error ?? $"{list.Status}"}");
                yield break;
            }

            kind.SetServerList(Encoding.UTF8.GetString(list.Bytes));
            kind.CreateDownLoadList();
        }

        var view = SequenceManager.instance?.sequenceUI;

        if (HasNews(kinds))
        {
            view?.titleLogo.IsActive = false;
            EvictOldGachaFiles(kinds);
        }

        if (IsServerBeside)
            kinds = [.. kinds.Where(kind => !IsLeftForLater(kind))];
        else if (HasNews(kinds))
            yield return IEAsk(kinds, chosen => kinds = chosen);
        else
            kinds = [];

        using var files = new DownloadRun(kinds, Cache, downloader);
        var fetching = Task.Run(files.Fetch);
        view?.ShowDownload(files.max > 0);

        do
        {
            // A drive waits for counted work. It sees a real download step by step, and spends the same one frame on every local one.
            var step = (IsServerBeside ? (Task)fetching : Task.WhenAny(fetching, files.NextStep())).Counted();

            do
            {
                view?.TellDownload(TextTable.Get(textKeyDlNum, Math.Min(files.now + 1, files.max), files.max), files.progress);
                yield return null;
            }
            while (!step.IsCompleted);
        }
        while (!fetching.IsCompleted);

        view?.ShowDownload(false);

        if (fetching.Result is { } error)
        {
            OfferRetry(kinds, error);
            yield break;
        }

        foreach (var kind in kinds)
            kind.Finish();

        SystemFileUser.instance.Save();
        ShippedPictures.Refresh();

        if (kinds.Any(kind => kind.crc_key == SystemFileUser.Keys.CRC_Sound && kind.GetDLCount() > 0))
            SequenceManager.instance?.isSoundLoadServer = true;

        view?.titleLogo.IsActive = true;
        isDownloading = false;
    }

    /// <summary>Gachas come and go, so their files don't pile up on the device. One that is still shown is fetched again then.</summary>
    private void EvictOldGachaFiles(DL[] kinds)
    {
        foreach (var kind in kinds.Where(kind => kind.crc_key == SystemFileUser.Keys.CRC_Gacha))
        {
            foreach (var file in kind.crc_local!.Keys.Except(kind.dl_list.Keys))
                Cache.Clear(file);
        }
    }

    /// <summary>Voices alone are no reason to stop the player; the settings offer them.</summary>
    private static bool HasNews(DL[] kinds) => kinds.Any(kind => kind.GetDLCount() > 0 && (kinds.Length == 1 || !IsVoice(kind)));

    private static bool IsVoice(DL kind) => kind.crc_key == SystemFileUser.Keys.CRC_Voice;

    /// <summary>Tells how much there is to fetch, and lets the player put the voices off.</summary>
    private static IEnumerator IEAsk(DL[] kinds, Action<DL[]> choose)
    {
        var silent = kinds.Where(kind => !IsVoice(kind)).ToArray();
        PopupBase? popup;

        if (kinds.Length > 1 && kinds.Any(kind => IsVoice(kind) && kind.GetDLCount() > 0))
        {
            choose(silent);
            var choice = PopupManager.instance?.Open<PopupDownloadSelectable>("Download_Selectable", isCritical: true);
            choice?.SetupText(SizeOf(silent), SizeOf(kinds), isFull => choose(isFull ? kinds : silent));
            popup = choice;
        }
        else
        {
            var notice = PopupManager.instance?.Open<PopupDownloadCheck>("Download_Check", isCritical: true);
            notice?.SetupText(SizeOf(kinds));
            popup = notice;
        }

        yield return Wait.While(() => popup.IsAlive());
    }

    /// <summary>With the server on the same machine, pictures and tables come quickly enough when something first asks for them.</summary>
    private bool IsLeftForLater(DL kind)
    {
        if (kind is not DL_AB)
            return false;

        foreach (var file in kind.dl_list.Keys)
            Cache.Clear(file);

        kind.Finish();
        return true;
    }

    private void OfferRetry(DL[] kinds, string error)
    {
        Faults.Warn(error);
        PopupManager.instance?.OpenSelectable(
            TextTable.Get("www_error_dl"), TextTable.Get("www_error_title"), TextTable.Get("www_error_retry"), TextTable.Get("common_exit"),
            isCritical: true, okAction: () => Download(kinds), noAction: StaticFunctions.Quit);
    }
}
