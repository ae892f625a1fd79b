using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>A picture out of a bundle. The one before it shows until it has come.</summary>
public class AssetBundleContents_SpriteRenderer : Sprite
{
    public AssetBundleContents_SpriteRenderer() => Contents = new AssetBundleContents(this);

    public AssetBundleContents Contents { get; }

    /// <summary>Loads whenever the node is switched on.</summary>
    public bool onEnabled { get; set; } = true;

    protected bool IsLoading { get; private set; }

    public void SetAssetBundle(string file, string name)
    {
        (Contents.fileName, Contents.dataName) = (file, name);
        SetAssetBundle();
    }

    public void SetAssetBundle()
    {
        IsLoading = AssetBundleManager.instance is not null;
        Contents.Begin<Picture>(SetAssetBundleSuccess);
    }

    public void SetAssetBundleSuccess(Picture? picture)
    {
        IsLoading = false;
        Source = picture?.Name;
    }

    protected override void OnEnabled()
    {
        if (onEnabled && Contents.fileName.Length > 0)
            SetAssetBundle();
    }

    protected override void OnDestroyed()
    {
        Contents.End();
        Source = null;
    }
}
