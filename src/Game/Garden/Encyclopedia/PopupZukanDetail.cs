/*
 * Shows a single kind from the encyclopedia. The constructor lays out the page once, and Init
 * fills every part that depends on the kind, so the popup can't show leftovers of another one.
 */
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>A page of the encyclopedia: a kind's portrait, name and stars, and a stamp once the player has grown it.</summary>
[Template("GoldFish_ZukanDetail")]
public sealed class PopupZukanDetail : ColumnPopup
{
    private readonly KindPortrait fishImage;
    private readonly Sprite stamp;
    private readonly Label fishName;
    private readonly TiledImage rare;
    private readonly Label statusText;

    public PopupZukanDetail()
        : base("金魚草 図鑑")
    {
        Body.Add(new Sprite("slot")
        {
            Size = new(420, 440),
            Children =
            [
                fishImage = new KindPortrait { Size = new(320, 404), Position = new(20, 0) },
                stamp = new Stamp { Anchor = Corner.BottomRight, Position = new(-70, 70) },
            ],
        });

        fishName = AddText(style: TextStyles.Large);
        rare = Body.Add(new TiledImage("icon_rarity") { Size = new(48) });
        statusText = AddText();
        Buttons.AddBack("閉じる", Close);
    }

    public void Init(PlantKind kind)
    {
        // Draws a kind that isn't obtained as a shadow, while its name and stars are shown
        // regardless.
        fishImage.Show(kind);
        fishName.Text = GoldFishResourceManager.GetName(kind.Breed);
        // The star picture is repeated once per star: breed 4 in colour 4 gets five, and a kind
        // outside the rarity table gets one.
        rare.tileCountX = kind.Stars;
        statusText.Text = kind.IsObtained ? "入手済" : "未入手";
        stamp.IsActive = kind.IsObtained;
    }
}
