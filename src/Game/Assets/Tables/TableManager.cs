using System.Collections;
using Vivevu.App;

namespace Vivevu.Assets.Tables;

/// <summary>Holds a master table from one scene change to the next.</summary>
/// <typeparam name="TManager">The manager itself.</typeparam>
/// <typeparam name="TTable">Its table.</typeparam>
public abstract class TableManager<TManager, TTable> : Singleton<TManager>
    where TManager : TableManager<TManager, TTable>
    where TTable : class
{
    protected TableManager() => isDontDestroy = true;

    /// <summary>The table, or none while it isn't loaded.</summary>
    public TTable? file { get; private set; }

    /// <summary>The file's name, which is also the table's name in it.</summary>
    protected abstract string assetName { get; }

    /// <summary>The table for a query. Asking before the scene has loaded it is a mistake in the game.</summary>
    protected TTable Table => file ?? throw new InvalidOperationException($"{assetName} isn't loaded.");

    public static IEnumerator IELoadAssetBundle()
    {
        if (instance is { } manager && AssetBundleManager.instance is { } assets)
            yield return assets.Run(assets.IEGetAssetBundle<TTable>(manager.Receive, AB_Category.Table, manager.assetName));
    }

    public static void UnLoadAssetBundle()
    {
        if (instance is not { file: not null } manager)
            return;

        manager.file = null;
        AssetBundleManager.instance?.UnloadAssetBundle(manager.assetName);
    }

    private void Receive(TTable? table) => file = table;
}
