using System.Collections;
using System.Text;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Learns what the server has. The files themselves come when something first asks for them.</summary>
public sealed partial class AssetBundleManager
{
    /// <summary>Reads all lists and forgets files that have changed. A list that can't be read leaves its kind as it was.</summary>
    public IEnumerator IEUpdateLists()
    {
        isDownloading = true;

        foreach (var kind in dls)
        {
            kind.LoadStoredList();
            var request = downloader.Get(kind.ListUrl);
            yield return Wait.Until(() => request.IsCompleted);

            if (request.Result.Bytes is not { } list)
                continue;

            kind.SetServerList(Encoding.UTF8.GetString(list));
            kind.CreateDownLoadList();

            foreach (var file in kind.dl_list.Keys)
                Cache.Clear(file);

            kind.Finish();
        }

        SystemFileUser.instance.Save();
        isDownloading = false;
    }
}
