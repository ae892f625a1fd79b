using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>Somebody who waits for an asset of a file that is on its way.</summary>
internal abstract class AssetRequest
{
    /// <summary>Whether the callback has run, or will never need to.</summary>
    public bool IsAnswered { get; protected set; }

    /// <summary>Takes the asset out of its bundle, on any thread.</summary>
    public abstract void Take(OpenBundle bundle);

    /// <summary>Keeps what was taken and calls back, on the game's thread.</summary>
    public abstract void Answer(MemoryCache cache, OpenBundle? bundle);
}

/// <param name="key">The asset's key in memory.</param>
/// <param name="name">Its name in the bundle.</param>
/// <param name="callback">Gets the asset, or none.</param>
/// <param name="host">Runs as long as anybody wants to know; null for always.</param>
internal sealed class AssetRequest<T>(string key, string name, Action<T?>? callback, Routine? host) : AssetRequest
    where T : class
{
    private T? taken;

    public override void Take(OpenBundle bundle) => taken = typeof(T) == typeof(Picture) ? null : bundle.Take<T>(name);

    public override void Answer(MemoryCache cache, OpenBundle? bundle)
    {
        IsAnswered = true;

        // After a failure nothing is remembered, so that the next request tries again.
        if (!cache.Find<T>(key, out var asset) && bundle is not null)
        {
            cache.Put(key, asset = typeof(T) == typeof(Picture) ? (T?)(object?)TakePicture(bundle) : taken);

            if (asset is null && cache.TypeOf(key) is { } other)
                Faults.Report($"[{key}]の型指定が間違っています。\n正しい型は[{other.Name}]です。");
            else if (asset is null)
                Faults.Unknown("asset", key);
        }

        Tell(asset);
    }

    /// <summary>Calls back at once, with something that was there already.</summary>
    public void Tell(T? asset)
    {
        IsAnswered = true;

        // Whoever was switched off meanwhile may show something else by now.
        if (host is null or { IsRunning: true })
        {
            host?.Stop();
            callback?.Invoke(asset);
        }
    }

    /// <summary>In a file with a single picture every name means that one.</summary>
    private Picture? TakePicture(OpenBundle bundle)
        => bundle.Pictures.Take(2).ToList() is [var only]
            ? only
            : bundle.Pictures.FirstOrDefault(picture => string.Equals(picture.Name, name, StringComparison.OrdinalIgnoreCase));
}
