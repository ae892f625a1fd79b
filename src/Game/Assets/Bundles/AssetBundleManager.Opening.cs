using System.Collections;
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Opens each file once for all who wait for it. No category means the game's own package.</summary>
public sealed partial class AssetBundleManager
{
    private IEnumerator IEGet<T>(Action<T?>? callback, AB_Category? category, string file, string name)
        where T : class
    {
        var key = KeyOf(file, name);
        var request = new AssetRequest<T>(key, NameOf(file, name), callback, host: null);

        if (ab_mem_cache.Find<T>(key, out var asset))
            request.Tell(asset);
        else if (Ask(request, category, file) is { } loading)
            yield return loading;

        while (!request.IsAnswered)
            yield return null;
    }

    private IEnumerator IEKeep(Action? callback, AB_Category? category, string file)
    {
        file = file.ToLowerInvariant();

        if (!ab_mem_bundle.ContainsKey(file))
            yield return Run(IELoad(file, category));

        if (ab_mem_bundle.ContainsKey(file))
            kept.Add(file);

        callback?.Invoke();
    }

    /// <summary>The load that the request has started, if any. Who waits for that goes on a frame sooner than who polls.</summary>
    private Routine? Ask(AssetRequest request, AB_Category? category, string file)
    {
        file = file.ToLowerInvariant();

        if (category is { } listed && !GetUrlAndCrc(listed).Known.ContainsKey(file) && !ab_mem_bundle.ContainsKey(file))
        {
            Faults.Report($"[{file}({category})]はアセットバンドルに含まれていません。");
            request.Answer(ab_mem_cache, null);
            return null;
        }

        if (ab_loaded_act.TryGetValue(file, out var waiting))
        {
            waiting.Add(request);
            return null;
        }

        ab_loaded_act[file] = [request];
        return Run(IELoad(file, category));
    }

    /// <summary>Opens a file and serves all who wait for it, those included who come while it is being read.</summary>
    private IEnumerator IELoad(string file, AB_Category? category)
    {
        AssetRequest[] served = [];

        if (!ab_mem_bundle.TryGetValue(file, out var bundle))
        {
            var url = category is { } listed ? GetUrlAndCrc(listed).Url : null;
            served = [.. ab_loaded_act.GetValueOrDefault(file) ?? []];
            var reading = Task.Run(() => ReadFor(served, url, file)).Counted();

            while (!reading.IsCompleted)
                yield return null;

            bundle = Register(file, reading.GetAwaiter().GetResult());
        }

        if (!ab_loaded_act.TryGetValue(file, out var waiting))
            yield break;

        while (bundle is not null && waiting.Except(served).ToList() is [_, ..] batch)
        {
            served = [.. waiting];
            var taking = Task.Run(() => batch.ForEach(request => request.Take(bundle))).Counted();

            while (!taking.IsCompleted)
                yield return null;

            taking.GetAwaiter().GetResult();
        }

        // The file may have been unloaded while its assets were taken, and its pictures with it.
        SendSuccess(file, Register(file, bundle));
    }

    /// <summary>Counts a file as open. If somebody else has opened it in the meantime, theirs is given back instead.</summary>
    private OpenBundle? Register(string file, OpenBundle? bundle)
    {
        if (bundle is null)
            return null;

        if (!ab_mem_bundle.TryAdd(file, bundle))
            return ab_mem_bundle[file];

        Show(file, bundle);
        return bundle;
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

    /// <summary>Reads a file and takes out what is wanted already, which saves those who want it a frame.</summary>
    private async Task<OpenBundle?> ReadFor(AssetRequest[] requests, string? url, string file)
    {
        var bundle = url is null ? ReadShipped(file) : await Fetch(url, file).ConfigureAwait(false);

        if (bundle is not null)
            Array.ForEach(requests, request => request.Take(bundle));

        return bundle;
    }

    private static OpenBundle? ReadShipped(string file)
    {
        var bundle = OpenBundle.Read(file, AppPackage.Read(file)) ?? OpenBundle.Read(file, ShippedPictures.ReadServerCopy(file));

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

        // Beside the game's own server nothing is downloaded ahead, but its files lie on this device.
        return download.Error is null ? null : OpenBundle.Read(file, ShippedPictures.ReadServerCopy(file));
    }

    /// <summary>A line that fails is bad luck; a file that the server lacks, or a damaged one, is a fault.</summary>
    private static void LogFailure(Download download, string message)
    {
        if (download.Error is null)
            Faults.Report(message);
        else
            Faults.Warn(message);
    }
}
