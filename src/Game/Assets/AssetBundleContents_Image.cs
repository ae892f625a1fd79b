/*
 * Asks for a picture by file and name, draws nothing until the answer sets the source, and asks
 * again when the node is enabled.
 */
using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>A picture out of a bundle. Nothing shows until it has come.</summary>
public sealed class AssetBundleContents_Image : Sprite
{
    private bool isLoading;

    public AssetBundleContents_Image() => Contents = new AssetBundleContents(this);

    public AssetBundleContents Contents { get; }

    /// <summary>Loads whenever the node is switched on.</summary>
    public bool onEnabled { get; set; } = true;

    public void SetAssetBundle(string file, string name)
    {
        (Contents.fileName, Contents.dataName) = (file, name);
        SetAssetBundle();
    }

    public void SetAssetBundle()
    {
        // Set before Begin, since an answer within that call would otherwise be overwritten and
        // leave the sprite hidden.
        isLoading = true;
        Contents.Begin<Picture>(SetAssetBundleSuccess);
    }

    public void SetAssetBundleSuccess(Picture? picture)
    {
        isLoading = false;
        // A null answer clears the source, yet drawing resumes.
        Source = picture?.Name;
    }

    public override void Draw(Canvas canvas)
    {
        if (!isLoading)
            base.Draw(canvas);
    }

    protected override void OnEnabled()
    {
        // An empty file name starts no request.
        if (onEnabled && Contents.fileName.Length > 0)
            SetAssetBundle();
    }

    protected override void OnDestroyed() => Contents.End();
}
