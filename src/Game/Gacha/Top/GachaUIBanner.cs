/*
 * Shows one gacha banner in a carousel: for the id the list has given it, the function passed to
 * the constructor supplies the picture's name, and GachaResources puts that picture into the
 * image.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>One banner of the carousel over the gachas, or of the one at home.</summary>
public sealed class GachaUIBanner : ListItemBase
{
    private readonly Func<int, string> bannerOf;
    private readonly Sprite image;

    public GachaUIBanner(Func<int, string> bannerOf)
    {
        this.bannerOf = bannerOf;
        Size = new(428, 116);
        image = Add(new Sprite { FillsParent = true, Fit = Fit.Inside });
    }

    public override void OnUpdate()
    {
        Name = bannerOf(id);
        GachaResources.instance?.SetSpriteGachaImage(image, Name);
    }

    public override void SetColor(Color col) => image.Tint = col;

    /// <summary>
    /// The higher order lifts the centred banner above its neighbours.
    /// </summary>
    public override void OnCenter() => Order = 1;

    public override void OnNotCenter() => Order = 0;
}
