using Vivevu.Assets;
using Vivevu.Engine;

namespace Vivevu.Ui;

/// <summary>A scene's background. It covers the whole screen, also one that is taller than the picture.</summary>
public sealed class Backdrop : Sprite
{
    public Backdrop(string picture)
        : base(Known(picture))
    {
        Fill();
        Fit = Fit.Cover;
    }

    private static string Known(string picture)
    {
        ShippedPictures.Use(picture);
        return picture;
    }
}
