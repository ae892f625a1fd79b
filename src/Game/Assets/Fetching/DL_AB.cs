using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Downloads;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Pictures, motions and tables. The game can't do without any of them, so one that doesn't come ends the run.</summary>
public sealed class DL_AB(SystemFileUser.Keys crc_key, ContentKind kind) : DL(crc_key, kind)
{
    public override string server_url { get; } = AssetBundleManager.UrlOf(kind);

    public override string ListUrl => $"{server_url}/{Kind.CheckList}";

    public override IEnumerator IEDownloadFromCrc(DownloadRun run, AssetBundleManager.Counter counter)
    {
        EvictOldGachaFiles(run.Cache);
        yield return run.IEDownloadFromCrc(this, counter);
    }

    /// <summary>
    /// Drops the outdated copies; pictures come quickly enough when something first asks for them. Tables are fetched now,
    /// while a failure can still be tried again: without them there is no scene and no music.
    /// </summary>
    public override Task TakeFromBeside(DownloadRun run)
    {
        if (dl_list.Count > 0)
            EvictOldGachaFiles(run.Cache);

        foreach (var file in dl_list.Keys)
            run.Cache.Clear(file);

        return crc_key == SystemFileUser.Keys.CRC_Table ? run.FetchAtOnce(this) : Task.CompletedTask;
    }

    /// <summary>
    /// A screen fetches what it misses by itself, but is content with the package's copy. Gachas' files leave on purpose.
    /// </summary>
    public override Task TakeBack(DownloadRun run) => crc_key == SystemFileUser.Keys.CRC_Gacha ? Task.CompletedTask : Parallel.ForEachAsync(
        crc_local!.Keys.Where(name => AppPackage.Has(name) && !run.Cache.Has(name)),
        async (name, _) => await run.Cache.Get(server_url, name).ConfigureAwait(false));

    /// <summary>
    /// Takes what is about to be replaced off the stored list. If the run breaks off and the server goes back to its older files,
    /// the newer ones on this device would count as those for good. True if the caller has to save the user file.
    /// </summary>
    public bool ForgetReplaced()
    {
        if (!dl_list.Keys.Any(crc_local!.ContainsKey))
            return false;

        var left = crc_local.Where(file => !dl_list.ContainsKey(file.Key)).Select(file => new CheckLine(file.Key, file.Value, Size: 0));
        SystemFileUser.instance.SetData(crc_key, CheckList.Write(left, Kind.IsMedia));
        return true;
    }

    /// <summary>Fetches a file in place of the one before its change.</summary>
    public Task<Download> Fetch(string name, BundleCache cache)
    {
        cache.Clear(name);
        return cache.Get(server_url, name);
    }

    /// <summary>
    /// Whoever shows a picture finds out whether it is whole, so only what no list tells of is compared:
    /// the files of a run that was broken off, or all if the lists got lost.
    /// </summary>
    protected override bool IsHere(string name, ulong checksum) => IsKnown(name, checksum) || BundleCache.ChecksumOf(name) == checksum;

    /// <summary>Gachas come and go, so their files don't pile up on the device. One that is still shown is fetched again then.</summary>
    private void EvictOldGachaFiles(BundleCache cache)
    {
        if (crc_key != SystemFileUser.Keys.CRC_Gacha)
            return;

        foreach (var file in crc_local!.Keys.Except(dl_list.Keys))
            cache.Clear(file);
    }
}
