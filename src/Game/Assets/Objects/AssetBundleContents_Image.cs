using Vivevu.Engine;

namespace Vivevu.Assets;

/// <summary>A picture out of a bundle. Nothing shows until it has come.</summary>
public sealed class AssetBundleContents_Image : AssetBundleContents_SpriteRenderer
{
    public override void Draw(Canvas canvas)
    {
        if (!IsLoading)
            base.Draw(canvas);
    }
}
