/*
 * Offers one more garden frame at a fixed price, and after a successful request opens the result
 * popup and then tells whoever opened the offer through Bought.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Shop;

/// <summary>Sells another frame for the garden.</summary>
[Template("Shop_Goldfish")]
public sealed class PopupShopGoldfish() : PurchasePopup(TextTable.Get("gold_fish_shop_frame"), "icon_garden")
{
    public override long NeedCurrency => GardenRules.FramePrice;

    public override void SetParmater()
    {
        base.SetParmater();
        Offer.Text = $"お庭の 枠 <color=red>＋1</color>（{GardenRules.MostFrames}つまで）";
    }

    protected override void OnDecide()
    {
        // Bought is read before the request goes out, so the reply calls the action that was set
        // at the moment of the decision, whatever happens to the property meanwhile.
        var bought = Bought;

        Send(scene => StaticAPI.IEAddGoldfishFrame(scene, isDone =>
        {
            if (!isDone)
                return;

            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Goldfish, 0);
            bought?.Invoke();
        }));
    }
}
