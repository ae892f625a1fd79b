using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;

namespace Vivevu.Home;

/// <summary>One banner of the home page: a picture that leads to a gacha or an event.</summary>
public sealed class BannerButton : Button
{
    private readonly string picture;
    private readonly Sprite image;

    public BannerButton(string picture, Action clicked)
        : base(clicked)
    {
        this.picture = picture;
        Size = new(574, 158);
        image = Add(new Sprite { FillsParent = true, Fit = Fit.Inside });
    }

    /// <summary>Fetches the picture. The host waits for it, since banners sleep while they are out of sight.</summary>
    public void Load(Node host)
        => AssetBundleManager.instance?.GetAssetBundle(host, LatePicture.For(image), AB_Category.Gacha, picture);
}
