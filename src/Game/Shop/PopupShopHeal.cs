/*
 * Offers a full refill of stamina at a fixed price, shows the value before and after it, and turns
 * the code in the reply into the popup that follows.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Shop;

/// <summary>Sells a full stamina refill.</summary>
[Template("Shop_Heal")]
public sealed class PopupShopHeal() : PurchasePopup(TextTable.Get(TitleKey), "icon_stamina")
{
    private const string TitleKey = "team_stamina_heal";

    public override long NeedCurrency => StaminaRules.HealPrice;

    public override void SetParmater()
    {
        base.SetParmater();
        Offer.Text = $"体力 {UserData.stamina} → <color=red>{UserData.stamina_max}</color>";
    }

    protected override void OnDecide() => Send(scene => StaticAPI.IEStaminaHeal(scene, isShop: true, OpenPopupResult));

    /// <summary>
    /// Lack of currency leads to its own popup. Done passes 1 to the result popup and AlreadyFull
    /// 0, the same 0 that the shop passes when stamina is full beforehand. Other codes open nothing
    /// here.
    /// </summary>
    private static void OpenPopupResult(StaminaHealCode code)
    {
        if (code == StaminaHealCode.TooPoor)
            StaticFunctions.OpenPopupLackCurrency(TitleKey);
        else if (code is StaminaHealCode.Done or StaminaHealCode.AlreadyFull)
            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Stamina, code == StaminaHealCode.Done ? 1 : 0);
    }
}
