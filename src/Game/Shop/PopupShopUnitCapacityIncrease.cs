/*
 * Offers a fixed number of extra unit places and explains whether the player needs them to accept
 * units from presents. The text is worked out from the held units and the present capacity
 * whenever SetParmater runs. A successful request opens the result popup, then calls Bought.
 */
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>Sells room for more units.</summary>
[Template("Shop_UnitCapacityIncrease")]
public sealed class PopupShopUnitCapacityIncrease() : PurchasePopup(TextTable.Get("team_unit_frame_add"), "icon_unit")
{
    public const string NowCapacityFormat = "現在の保有枠　{0}";
    public const int AddCapacity = UnitRules.PlacesAPurchase;

    public override long NeedCurrency => UnitRules.PlacesPrice;

    public override void SetParmater()
    {
        base.SetParmater();
        var held = UnitResources.getUserUnitData().Count;
        // Places needed to accept one more unit. With 103 held and a capacity of 100 it is 4:
        // three over the limit and one for the newcomer. With 99 held it is 0, and the general
        // text is shown.
        var missing = held + 1 - UserData.unit_capacity;

        // Draws go beyond the limit, so one purchase may not be enough.
        var use = missing > 0
            ? $"いま {held}人 います。プレゼントの 仲間を\nうけとるには あと <color=red>{missing}枠</color> いります"
            : "プレゼントから うけとれる 仲間が ふえます";
        Offer.Text = $"仲間の 枠 <color=red>＋{AddCapacity}</color>\n<size={TextStyles.Note.Size}>{use}</size>";
        buyMessageTxt.Text = string.Format(null, NowCapacityFormat, UserData.unit_capacity);
    }

    protected override void OnDecide()
    {
        // Both are read before the request, so the result popup gets the capacity from before the
        // purchase.
        var (beforeCapacity, bought) = (UserData.unit_capacity, Bought);

        Send(scene => StaticAPI.IEAddUnitCapacity(scene, AddCapacity, code =>
        {
            if (code != UnitPlacesCode.Done)
                return;

            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Capacity, beforeCapacity);
            bought?.Invoke();
        }));
    }
}
