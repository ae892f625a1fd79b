/*
 * Presents the product of a finished mix with the count before and after. ItemGet fills the popup
 * from a slot's record and works out the new count itself, since the inventory doesn't hold the
 * product yet. Closing the popup then fetches the player's data and the items anew, so the
 * inventory catches up with what was shown.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;
using static Vivevu.App.DeliveryDataManager;

namespace Vivevu.MixingShop;

/// <summary>Shows a mix's product, and how many of it the player had and has now.</summary>
[Template("Gokuraku_ItemGet")]
public sealed class PopupItemGet : ColumnPopup
{
    private const int Most = 999;

    private readonly Sprite itemSprite;
    private readonly Label itemName;
    private readonly BalancePanel counts;
    private readonly Chip MaxTextObject;

    public PopupItemGet()
        : base("できあがり")
    {
        Body.Add(new Node
        {
            Size = new(240, 220),
            Children =
            [
                new LightRays(300),
                itemSprite = new Sprite { Size = new(170), Fit = Fit.Inside },
            ],
        });

        itemName = AddText(style: TextStyles.Large);
        counts = Body.Add(new BalancePanel());
        MaxTextObject = counts.Add(new Chip("MAX", Palette.Red) { Anchor = Corner.TopRight, Position = new(-56, 0), IsActive = false });
        Buttons.AddBack("OK", Close, ButtonTone.Jade);
    }

    /// <summary>Fills the popup from a slot's record. The inventory is still that of before the mix was collected.</summary>
    public void ItemGet(int completeNum)
    {
        var product = (DeliveryDataManager.instance?.GetMixData()?[completeNum] ?? new MixData()).Product;
        // The item's own cap counts only when above 0, and never beyond 999: a cap of 50 gives 50,
        // while 0 or 2000 gives 999.
        var most = ItemResources.GetItemNumMax(product.Type) is > 0 and var cap ? Math.Min(cap, Most) : Most;
        // A mix adds one. At 998 of 999 the player gets 999 and the MAX chip; at 999 the count
        // stays.
        var after = Math.Min(product.Owned + 1, most);

        (itemSprite.Source, itemName.Text) = (product.Picture, product.Name);
        counts.Show(Currency.Item(product.Type, product.Id), product.Owned, after);
        MaxTextObject.IsActive = after >= most;
    }

    protected override void OnOpened() => SoundManager.PlaySe(SE_PACK00.Cue.ALL_LVUP2);

    protected override void OnClosed()
    {
        if (SceneInitializeBase.instance is not { } scene)
            return;

        scene.RunGuarded(StaticAPI.IEGetUserData(scene));
        scene.RunGuarded(StaticAPI.IEGetItemList(scene));
    }
}
