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
        => run.Media.LoadPack(dl_list, media_file_type, counter, failed: () => HasLostFiles = true);

    public override Task TakeFromBeside(DownloadRun run) => Parallel.ForEachAsync(dl_list, async (file, _) =>
    {
        if (!await run.Media.StartInstall(file.Key, media_file_type, file.Value).ConfigureAwait(false))
            HasLostFiles = true;
    });
}
