using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Assets;

/// <summary>Downloads what is new on the server, and shows the progress.</summary>
public sealed partial class AssetBundleManager
{
    private const float Megabyte = 1024 * 1024;
    private const float KindDelay = 0.5f;

    private DownloadRun? run;
    private Task takingBack = Task.CompletedTask;

    /// <summary>Fetches whatever is new; <see cref="isDownloading"/> until that has ended well, retries included.</summary>
    public Routine DownloadAssetBundle()
    {
        var isVoiceOnly = isVoiceDounloadOnly;
        isVoiceDounloadOnly = false;
        return isVoiceOnly ? DownloadAssetBundle(SystemFileUser.Keys.CRC_Voice) : Download(dls);
    }

    public Routine DownloadAssetBundle(SystemFileUser.Keys key)
    {
        var kind = dls.Single(kind => kind.crc_key == key);
        kind.TryAgain();
        return Download([kind]);
    }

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

    private Routine Download(DL[] kinds)
    {
        run?.Destroy();
        isDownloading = true;
        run = Add(new DownloadRun(Cache, downloader, MediaPackManager, retry: () => Download(kinds)));
        return run.Run(IEDownloadAll(kinds, run));
    }

    private IEnumerator IEDownloadAll(DL[] kinds, DownloadRun run)
    {
        foreach (var kind in kinds)
            kind.LoadStoredList();

        // Every scene change waits for the lists, so all are asked for at once.
        foreach (var list in kinds.Select(kind => run.Run(kind.IExpansionServerCrcLists(run))).ToList())
            yield return list;

        if (run.IsError())
            yield break;

        var comparing = Task.Run(() => Array.ForEach(kinds, kind => kind.CreateDownLoadList())).Counted();
        yield return Wait.Until(() => comparing.IsCompleted);
        comparing.GetAwaiter().GetResult();

        var isUpdate = false;

        foreach (var kind in kinds.OfType<DL_AB>())
            isUpdate |= kind.ForgetReplaced();

        if (isUpdate)
            SystemFileUser.instance.Save();

        if (IsServerBeside)
        {
            var taking = Task.WhenAll(kinds.Select(kind => kind.TakeFromBeside(run))).Counted();

            // With news a frame passes, however quick they are, so that a drive plays the same way each time.
            if (kinds.Any(kind => kind.GetDLCount() > 0))
                yield return null;

            yield return Wait.Until(() => taking.IsCompleted);

            if (run.IsError())
                yield break;

            Finish(kinds);
        }
        else if (HasNews(kinds))
        {
            var view = SequenceManager.instance?.sequenceUI;
            view?.titleLogo.IsActive = false;
            yield return IEAsk(kinds, chosen => kinds = chosen);

            view?.ShowDownload(true);
            yield return IEFetch(kinds, run);

            if (run.IsError())
                yield break;

            view?.ShowDownload(false);
            view?.titleLogo.IsActive = true;
            Finish(kinds);
        }
        else
        {
            Finish([.. kinds.Where(kind => kind.GetDLCount() == 0)]);

            if (takingBack.IsCompleted)
                takingBack = Task.WhenAll(kinds.Select(kind => kind.TakeBack(run))).Counted();
        }

        isDownloading = false;
    }

    /// <summary>Bundles come side by side, and meanwhile movies, sounds and voices one after another.</summary>
    private static IEnumerator IEFetch(DL[] kinds, DownloadRun run)
    {
        var counter = new Counter(kinds.Sum(kind => kind.GetDLCount()));
        counter.Show();

        foreach (var kind in kinds.OfType<DL_AB>().TakeWhile(_ => IsGoing()))
        {
            run.Run(kind.IEDownloadFromCrc(run, counter));
            yield return Wait.RealSeconds(KindDelay);
        }

        foreach (var kind in kinds.OfType<DL_Media>().TakeWhile(_ => IsGoing()))
            yield return kind.IEDownloadFromCrc(run, counter);

        yield return Wait.While(() => IsGoing() && !counter.isMax);

        bool IsGoing() => run.strError.Length == 0;
    }

    private static void Finish(DL[] kinds)
    {
        var hasChanged = false;

        foreach (var kind in kinds)
            hasChanged |= kind.Finish();

        // Saving waits for the disk, which no change of scene should do without need.
        if (hasChanged)
            SystemFileUser.instance.Save();

        ShippedPictures.Refresh();

        if (kinds.Any(kind => kind.crc_key == SystemFileUser.Keys.CRC_Sound && kind.GetDLCount() > 0))
            SequenceManager.instance?.isSoundLoadServer = true;
    }

    /// <summary>Voices alone are no reason to stop the player; the settings offer them.</summary>
    private static bool HasNews(DL[] kinds) => kinds.Any(kind => kind.GetDLCount() > 0 && (kinds.Length == 1 || !IsVoice(kind)));

    private static bool IsVoice(DL kind) => kind.crc_key == SystemFileUser.Keys.CRC_Voice;

    /// <summary>Tells how much there is to fetch, and lets the player put the voices off.</summary>
    private static IEnumerator IEAsk(DL[] kinds, Action<DL[]> choose)
    {
        var silent = kinds.Where(kind => !IsVoice(kind)).ToArray();
        PopupBase popup;

        if (kinds.Length > 1 && kinds.Any(kind => IsVoice(kind) && kind.GetDLCount() > 0))
        {
            choose(silent);
            var choice = PopupManager.Show<PopupDownloadSelectable>(isCritical: true);
            choice.SetupText(SizeOf(silent), SizeOf(kinds), isFull => choose(isFull ? kinds : silent));
            popup = choice;
        }
        else
        {
            var notice = PopupManager.Show<PopupDownloadCheck>(isCritical: true);
            notice.SetupText(SizeOf(kinds));
            popup = notice;
        }

        yield return Wait.While(() => popup.IsAlive());
    }
}
