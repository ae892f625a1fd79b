using System.Collections;
using Vivevu.App;
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>What a node of a screen shows out of a bundle: it is loaded once the scene is ready, and released when the node goes.</summary>
public sealed class AssetBundleContents(Node owner)
{
    private string currentFile = "";
    private string currentName = "";
    private int requests;

    public AB_Category category { get; set; }

    public string fileName { get; set; } = "";

    public string dataName { get; set; } = "";

    /// <summary>Forgets the earlier asset when another one has come.</summary>
    public bool isOldFileRelease { get; set; } = true;

    public bool isDestroyRelease { get; set; } = true;

    /// <summary>Loads the asset and hands it over, or none. Of several requests only the latest counts.</summary>
    public IEnumerator IESetAssetBundle<T>(Action<T?> success)
        where T : class
    {
        if (AssetBundleManager.instance is not { } manager)
            yield break;

        var (request, file, name) = (++requests, fileName, dataName);

        // Bundles are let go and replaced while a scene is being made.
        while (SceneInitializeBase.instance is not { isFinished: true } || manager.isDownloading)
            yield return null;

        T? asset = null;
        yield return manager.Run(manager.IEGetAssetBundle<T>(found => asset = found, category, file, name));

        if (request != requests)
            yield break;

        success(asset);

        if (isOldFileRelease && (file, name) != (currentFile, currentName))
            Release();

        (currentFile, currentName) = (file, name);
    }

    /// <summary>To be called when the owner goes.</summary>
    public void End()
    {
        if (isDestroyRelease)
            Release();
    }

    public void Begin<T>(Action<T?> success)
        where T : class
        => owner.Run(IESetAssetBundle(success));

    private void Release()
    {
        if (currentFile.Length > 0)
            AssetBundleManager.instance?.UnloadAssetBundle(currentFile, currentName);
    }
}
