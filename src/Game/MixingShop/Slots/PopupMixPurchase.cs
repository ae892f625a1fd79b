using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.MixingShop;

/// <summary>Sells the third mixing slot.</summary>
[Template("Gokuraku_MixPurchase")]
public sealed class PopupMixPurchase() : PurchasePopup(TextTable.Get("gokuraku_mix_add_title"), "icon_mix")
{
    public override long NeedCurrency => MixingRules.PotPrice;

    public override void SetParmater()
    {
        base.SetParmater();
        Offer.Text = $"調合枠 {MixingRules.FreePots}つ → <color=red>{MixingRules.MostPots}つ</color>";
    }

    protected override void OnDecide()
    {
        if (!MixSlots.IsLocked(MixingRules.MostPots - 1))
            Faults.Warn("All mixing slots are bought already.");
        else if (ItemMixManager.instance is { } mixing)
            Send(_ => mixing.IEPurchaseMixFrame());
    }
}
