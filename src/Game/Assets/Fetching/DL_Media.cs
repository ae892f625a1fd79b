using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Downloads;

namespace Vivevu.Assets;

/// <summary>Movies, sounds and voices. One that doesn't come stops nobody, and is offered again.</summary>
public sealed class DL_Media(SystemFileUser.Keys crc_key, FileType media_file_type) : DL(crc_key, MediaPackManager.KindOf(media_file_type))
{
    public override string server_url { get; } = MediaPackManager.GetListUrl(media_file_type);

    public override string ListUrl => server_url;

    public override IEnumerator IEDownloadFromCrc(DownloadRun run, AssetBundleManager.Counter counter)
        => run.Media.LoadPack(dl_list, media_file_type, counter, Note);

    public override Task TakeFromBeside(DownloadRun run) => Install(dl_list, run);

    /// <summary>New voices wait until the player asks for them, but those that were here don't.</summary>
    public override Task TakeBack(DownloadRun run)
    {
        var lost = dl_list.Where(file => DiskFile.IsName(file.Key) && IsKnown(file.Key, file.Value)).ToList();

        // Until the new copy is here nobody speaks, rather than in noise.
        foreach (var (name, _) in lost)
            DiskFile.Delete(MediaPackManager.InstalledPath(name, media_file_type));

        return Install(lost, run);
    }

    protected override bool IsHere(string name, ulong checksum)
        => DiskFile.IsName(name) && DiskFile.Checksum(MediaPackManager.InstalledPath(name, media_file_type)) == checksum;

    private Task Install(IEnumerable<KeyValuePair<string, ulong>> files, DownloadRun run) => Parallel.ForEachAsync(
        files,
        async (file, _) => Note(file.Key, await run.Media.StartInstall(file.Key, media_file_type).ConfigureAwait(false)));
}
