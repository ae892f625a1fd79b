using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>One banner of the carousel over the gachas.</summary>
public sealed class GachaUIBanner : ListItemBase
{
    private readonly GachaMenuTop menu;
    private readonly Sprite image;

    public GachaUIBanner(GachaMenuTop menu)
    {
        this.menu = menu;
        Size = new(428, 116);
        image = Add(new Sprite { FillsParent = true, Fit = Fit.Inside });
    }

    public override void OnUpdate() => GachaResources.instance?.SetSpriteGachaImage(image, menu.GetGachaData(id).Banner);

    public override void SetColor(Color col) => image.Tint = col;

    public override void OnCenter() => Order = 1;

    public override void OnNotCenter() => Order = 0;
}
