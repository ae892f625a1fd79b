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

        Ask(new AssetRequest<T>(key, NameOf(file, name), callback, host.Run(Forever())), UsesShippedFiles ? null : category, file);
    }

    /// <summary>The same as a routine: it ends when the callback has run.</summary>
    public IEnumerator IEGetAssetBundle<T>(Action<T?>? callback, AB_Category category, string file, string name = "")
        where T : class
        => UsesShippedFiles ? IEGetAssetBundleResources(callback, file, name) : IEGet(callback, category, file, name);

    /// <summary>Loads an asset from the game's own package.</summary>
    public IEnumerator IEGetAssetBundleResources<T>(Action<T?>? callback, string file, string name = "")
        where T : class
        => IEGet(callback, category: null, file, name);

    /// <summary>Opens a file and keeps it open, so that its assets can be taken later without fetching it again.</summary>
    public IEnumerator IECachAssetBundle(Action? callback, AB_Category category, string file)
        => UsesShippedFiles ? IECachAssetBundleResources(callback, file) : IEKeep(callback, category, file);

    /// <summary>Keeps several files open. They are read side by side, since each takes a frame at least.</summary>
    public IEnumerator IECachAssetBundles(AB_Category category, IEnumerable<string> files)
    {
        foreach (var loading in files.Distinct().Select(file => Run(IECachAssetBundle(null, category, file))).ToList())
            yield return loading;
    }

    /// <summary>Keeps a file of the game's own package open.</summary>
    public IEnumerator IECachAssetBundleResources(Action? callback, string file) => IEKeep(callback, category: null, file);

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

    /// <summary>
    /// Loads the figure that shoots, and hands on the name of its pictures. Whoever has none yet borrows the guide's.
    /// </summary>
    public IEnumerator GetShooterPrefab(string figure, Action<string> callback)
    {
        const string Guide = "skin_sd_0001_0001";
        yield return IECachAssetBundle(null, AB_Category.Chara, figure);

        if (!kept.Contains(figure))
        {
            Faults.Warn($"「{figure}」は未実装です。");
            figure = Guide;
            yield return IECachAssetBundle(null, AB_Category.Chara, figure);
        }

        callback(figure);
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
