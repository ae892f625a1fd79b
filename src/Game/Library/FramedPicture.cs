using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>A picture out of a bundle of its own name. It fills a window with round corners, and is cut where it doesn't fit.</summary>
public sealed class FramedPicture : MaskFrame
{
    private readonly Sprite picture;

    public FramedPicture()
        : base("plate_small")
        => Children = [new Panel { FillsParent = true, Tint = Palette.Dusk }, picture = new Sprite { FillsParent = true, Fit = Fit.Cover }];

    public bool IsGrey
    {
        set => (picture.Grey, picture.Alpha) = value ? (1, 0.45f) : (0, 1);
    }

    /// <summary>Shows a picture as soon as it has come; nothing for no name.</summary>
    public void Show(string? name, AB_Category category = AB_Category.Main)
    {
        var arrived = LatePicture.For(picture);
        picture.Source = null;

        if (name is not null)
            AssetBundleManager.instance!.GetAssetBundle(SceneInitializeBase.instance!, arrived, category, name);
    }
}
