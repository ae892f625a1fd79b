using System.Collections;
using Vivevu.Engine;
using Vivevu.Rules.Bundles;

namespace Vivevu.Assets;

/// <summary>Loads assets, each file once for all who ask, and keeps them until they are unloaded.</summary>
public sealed partial class AssetBundleManager
{
    private readonly MemoryCache ab_mem_cache = new();
    private readonly Dictionary<string, OpenBundle> ab_mem_bundle = [];
    private readonly HashSet<string> kept = [];
    private readonly Dictionary<string, List<AssetRequest>> ab_loaded_act = [];

    /// <summary>
    /// Hands an asset to the callback: within the call when it is in memory, else some frames later, and none when there is none.
    /// The callback is dropped when the host is switched off before that.
    /// </summary>
    public void GetAssetBundle<T>(Node host, Action<T?>? callback, AB_Category category, string file, string name = "")
        where T : class
    {
        var key = KeyOf(file, name);

        if (ab_mem_cache.Find<T>(key, out var asset))
        {
            callback?.Invoke(asset);
            return;
        }

        if (!host.IsLive)
            return;

        Ask(new AssetRequest<T>(key, NameOf(file, name), callback, host.Run(Forever())), category, file);
    }

    /// <summary>The same as a routine: it ends when the callback has run.</summary>
    public IEnumerator IEGetAssetBundle<T>(Action<T?>? callback, AB_Category category, string file, string name = "")
        where T : class
    {
        var key = KeyOf(file, name);
        var request = new AssetRequest<T>(key, NameOf(file, name), callback, host: null);

        if (ab_mem_cache.Find<T>(key, out var asset))
            request.Tell(asset);
        else
            Ask(request, category, file);

        while (!request.IsAnswered)
            yield return null;
    }

    /// <summary>Opens a file and keeps it open, so that its assets can be taken later without fetching it again.</summary>
    public IEnumerator IECachAssetBundle(Action? callback, AB_Category category, string file)
    {
        file = file.ToLowerInvariant();

        if (!ab_mem_bundle.ContainsKey(file))
            yield return Run(IELoad(file, category));

        if (ab_mem_bundle.ContainsKey(file))
            kept.Add(file);

        callback?.Invoke();
    }

    public void CachAssetBundle(Node host, Action? callback, AB_Category category, string file)
    {
        if (kept.Contains(file.ToLowerInvariant()))
            callback?.Invoke();
        else
            host.Run(IECachAssetBundle(callback, category, file));
    }

    /// <summary>Loads a template after the files that it borrows from.</summary>
    public IEnumerator IEGetAssetBundleToPrefab(
        Action<ObjectTemplate?>? callback, AB_Category category, string mainFile, IEnumerable<string>? companions = null)
    {
        foreach (var companion in companions ?? [])
            yield return IECachAssetBundle(null, category, companion);

        yield return IEGetAssetBundle(callback, category, mainFile);
    }

    /// <summary>The figure that shoots. Whoever has none yet borrows the guide's.</summary>
    public void GetShooterPrefab(int character, int figure, Action<ObjectTemplate?> callback)
    {
        const string Guide = "skin_sd_0001_0001";
        var file = $"skin_sd_{character:D4}_{figure:D4}";

        Run(IEGetAssetBundle<ObjectTemplate>(Receive, AB_Category.Chara, file));

        void Receive(ObjectTemplate? template)
        {
            if (template is not null)
            {
                callback(template);
                return;
            }

            Faults.Report($"「{file}」は未実装です。");
            Run(IEGetAssetBundle(callback, AB_Category.Chara, Guide));
        }
    }

    public bool IsOnMemory(string file, string name = "") => ab_mem_cache.Has($"{file}/{NameOf(file, name)}");

    /// <summary>Forgets an asset. Its picture stays on the screen wherever it is shown.</summary>
    public void UnloadAssetBundle(string file, string name = "")
    {
        ab_mem_cache.Remove(KeyOf(file, name));
        file = file.ToLowerInvariant();

        if (name.Length == 0 && kept.Remove(file))
            ab_mem_cache.RemoveFile(file);

        if (!kept.Contains(file) && !ab_mem_cache.HasFile(file) && ab_mem_bundle.Remove(file, out var bundle))
            bundle.Dispose();
    }

    public void UnloadAssetBundleAll()
    {
        foreach (var bundle in ab_mem_bundle.Values)
            bundle.Dispose();

        ab_mem_bundle.Clear();
        ab_mem_cache.Clear();
        kept.Clear();
    }

    /// <summary>Fetches a board. The world is the event in four digits, "0000" for a main stage.</summary>
    public IEnumerator IEDownLoadStage(string world, string stage, Action<Bundle> success, Action failure)
        => IEDownLoadPlain(stageUrl, $"stage_{world}_{stage}", success, failure);

    public IEnumerator IEDownLoadMovie(string fileName, Action<Bundle> success, Action failure)
        => IEDownLoadPlain(movieUrl, fileName, success, failure);

    /// <summary>Fetches a file that is no bundle. The callback isn't called if it doesn't come.</summary>
    public IEnumerator IEDownLoadFile(string url, Action<byte[]> success)
    {
        var fetching = downloader.Get(url).Counted();

        while (!fetching.IsCompleted)
            yield return null;

        if (fetching.Result.Bytes is { } bytes)
            success(bytes);
        else
            LogFailure(fetching.Result, $"download error : {url}");
    }

    private static string NameOf(string file, string name) => name.Length > 0 ? name : file;

    private static string KeyOf(string file, string name) => $"{file}/{NameOf(file, name)}".ToLowerInvariant();

    /// <summary>Runs while its host is live, and so tells whether it still is.</summary>
    private static IEnumerator Forever()
    {
        while (true)
            yield return null;
    }

    private void Ask(AssetRequest request, AB_Category category, string file)
    {
        file = file.ToLowerInvariant();

        if (!UsesShippedFiles() && !GetUrlAndCrc(category).Known.ContainsKey(file) && !ab_mem_bundle.ContainsKey(file))
        {
            Faults.Report($"[{file}({category})]はアセットバンドルに含まれていません。");
            request.Answer(ab_mem_cache, null);
            return;
        }

        if (ab_loaded_act.TryGetValue(file, out var waiting))
        {
            waiting.Add(request);
            return;
        }

        ab_loaded_act[file] = [request];
        Run(IELoad(file, category));
    }

    /// <summary>Opens a file and serves all who wait for it, those included who come while it is being read.</summary>
    private IEnumerator IELoad(string file, AB_Category category)
    {
        if (!ab_mem_bundle.TryGetValue(file, out var bundle))
        {
            var reading = (UsesShippedFiles() ? Task.Run(() => ReadShipped(file)) : Task.Run(() => Fetch(GetUrlAndCrc(category).Url, file))).Counted();

            while (!reading.IsCompleted)
                yield return null;

            bundle = reading.GetAwaiter().GetResult();

            // Somebody else may have opened the file in the meantime.
            if (bundle is not null && !ab_mem_bundle.TryAdd(file, bundle))
                bundle = ab_mem_bundle[file];
            else if (bundle is not null)
                Show(file, bundle);
        }

        if (!ab_loaded_act.TryGetValue(file, out var waiting))
            yield break;

        for (var taken = 0; bundle is not null && taken < waiting.Count;)
        {
            var batch = waiting[taken..];
            taken += batch.Count;
            var taking = Task.Run(() => batch.ForEach(request => request.Take(bundle))).Counted();

            while (!taking.IsCompleted)
                yield return null;

            taking.GetAwaiter().GetResult();
        }

        SendSuccess(file, bundle);
    }

    /// <summary>The pictures of an atlas come together: from now on each of them is there at once.</summary>
    private void Show(string file, OpenBundle bundle)
    {
        bundle.Show();
        Picture[] pictures = [.. bundle.Pictures];

        // A lone picture is kept under the name by which it is asked for.
        if (pictures.Length < 2)
            return;

        foreach (var picture in pictures)
            ab_mem_cache.Put(KeyOf(file, picture.Name), picture);
    }

    /// <summary>Ends the record of a file that was on its way and answers everybody, in the order in which they came.</summary>
    private void SendSuccess(string file, OpenBundle? bundle)
    {
        if (!ab_loaded_act.Remove(file, out var waiting))
            return;

        var errors = new List<Exception>();

        foreach (var request in waiting)
        {
            try
            {
                request.Answer(ab_mem_cache, bundle);
            }
            catch (Exception error)
            {
                // The others still get their answer.
                errors.Add(error);
            }
        }

        if (errors.Count > 0)
            throw new AggregateException(errors);
    }

    private static OpenBundle? ReadShipped(string file)
    {
        var bundle = OpenBundle.Read(file, AppPackage.Read(file) ?? ShippedPictures.ReadServerCopy(file));

        if (bundle is null)
            Faults.Report($"Load data is null.(AssetBundle loading) : \n{file}\n↑チュートリアル進行に影響が出ます。確認してください。");

        return bundle;
    }

    private async Task<OpenBundle?> Fetch(string url, string file)
    {
        var download = await Cache.Get(url, file).ConfigureAwait(false);
        var bundle = OpenBundle.Read(file, download.Bytes);

        // A copy on this device that has gone bad is replaced once.
        if (bundle is null && download.Bytes is not null && download.Status == 0)
        {
            Cache.Clear(file);
            download = await Cache.Get(url, file).ConfigureAwait(false);
            bundle = OpenBundle.Read(file, download.Bytes);
        }

        if (bundle is not null)
            return bundle;

        if (download.Bytes is not null)
            Cache.Clear(file);

        LogFailure(download, download switch
        {
            { Error: { } error } => $"NetWorking Error(AssetBundle loading) : {error}\n{file}",
            { Bytes: null } => $"ResponceCode Error(AssetBundle loading) : {download.Status}\n{file}",
            _ => $"Load data is null.(AssetBundle loading) : \n{file}",
        });

        return null;
    }

    /// <summary>A line that fails is bad luck; a file that the server lacks, or a damaged one, is a fault.</summary>
    private static void LogFailure(Download download, string message)
    {
        if (download.Error is null)
            Faults.Report(message);
        else
            Faults.Warn(message);
    }

    private IEnumerator IEDownLoadPlain(string url, string file, Action<Bundle> success, Action failure)
    {
        var fetching = downloader.Get(url + file).Counted();

        while (!fetching.IsCompleted)
            yield return null;

        if (Bundle.Open(fetching.Result.Bytes) is { } bundle)
        {
            success(bundle);
            yield break;
        }

        LogFailure(fetching.Result, $"download error : {file}");
        failure();
    }
}
