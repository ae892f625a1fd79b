/*
 * Takes the player from the list of coin packs through a confirmation to the purchase. A chosen
 * pack closes this popup and leads to Payment; yes sends the request, no shows the list again. The
 * steps after the choice are static and get the pack handed on, so they don't depend on the closed
 * popup.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>Lists the packs of coins. A chosen one is confirmed before it is bought.</summary>
[Template("Shop_PurchaseSen")]
public sealed class PopupShopGameMoneyToBuy : ColumnPopup
{
    private const string TitleKey = "team_currency_game_buy";

    private readonly BuyItemList itemList;

    public PopupShopGameMoneyToBuy()
        : base(TextTable.Get(TitleKey))
    {
        AddText("どの 包みに しますか？");
        itemList = Body.Add(new BuyItemList());
        Buttons.AddBack("閉じる", Close);
    }

    public void OnButtonBuy(ProductData pack) => CloseThen(() => Payment(pack));

    protected override void OnEnabled()
    {
        // The rows judge the balance only when they are built, so they are made anew each time the
        // popup is enabled.
        base.OnEnabled();
        CreateList();
    }

    private static void Payment(ProductData pack) => PopupManager.instance?.OpenSelectable(
        $"{TextTable.Get("team_currency_game_buy_check", pack.price, pack.num)}\n\n所持数　× {UserData.currency_prime:N0}\n{Currency.PrimeParts}",
        TextTable.Get(TitleKey),
        "はい",
        "いいえ",
        okAction: () => SceneInitializeBase.instance?.RunGuarded(IEBuyGameMoney(SceneInitializeBase.instance, pack)),
        noAction: () => PopupManager.Show<PopupShopGameMoneyToBuy>());

    private static IEnumerator IEBuyGameMoney(Node host, ProductData pack) => StaticAPI.IEBuyGameMoney(host, pack.BuyId, isDone =>
    {
        // If the request doesn't succeed, no result popup is opened here.
        if (isDone)
            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.GameCurrency, pack.num);
    });

    private void CreateList() => itemList.SetItems(GameCoinPackStore.product_game, OnButtonBuy);
}
