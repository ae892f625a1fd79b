using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Library;

/// <summary>A picture out of a bundle of its own name. It fills a thin frame, and is cut where it doesn't fit.</summary>
public sealed class FramedPicture : Node
{
    private static readonly Color lockedTint = new(140, 120, 180);

    private readonly Sprite picture;

    /// <param name="hasFrame">Off for a banner, which brings its own.</param>
    public FramedPicture(bool hasFrame = true)
    {
        picture = new Sprite { FillsParent = true, Fit = Fit.Cover };

        if (!hasFrame)
        {
            Add(picture);
            return;
        }

        Add(new Sprite("plate_small") { FillsParent = true, Tint = Palette.Dusk });
        Add(new ClipFrame { Children = [picture] }).Fill(margin: 6);
    }

    public bool IsGrey
    {
        set => (picture.Grey, picture.Tint) = value ? (1, lockedTint) : (0, Color.White);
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
