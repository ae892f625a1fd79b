/*
 * Runs the shop scene: a keeper, and a counter with stamina, unit places, garden frames and coins.
 * Taps open popups, which do the buying themselves; the scene learns of it in Update, where it
 * compares the player's values with those last shown and renews the cards. Only the garden frames
 * are counted here, from a request at the start and a callback after each purchase. The static
 * methods open the offers without needing an instance of this scene.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Rules.Wire;
using Vivevu.Ui;

namespace Vivevu.Shop;

/// <summary>The shop: its keeper, and the four things that she sells for premium currency. Any scene can open their offers.</summary>
[Scene(SceneName.Shop)]
public sealed class SceneInitializeShop : SceneInitializeBase
{
    private readonly ShopKeeper keeper;
    private readonly ShopGoods stamina;
    private readonly ShopGoods capacity;
    private readonly ShopGoods frame;
    /// <summary>
    /// Frames the garden has: set from the reply in IEInitScene, then raised by one through the
    /// callback given in OnClickGardenFrame.
    /// </summary>
    private int frames;
    /// <summary>
    /// The values that the cards were last written from. It starts with zeros, so the first real
    /// values count as a change and fill the cards.
    /// </summary>
    private (long Prime, int Stamina, int Capacity, int Frames) shown;

    public SceneInitializeShop()
    {
        bgmCue = BGM_PACK00.Cue.BGM23_UI_SHOP;
        Children =
        [
            new Backdrop("background_shop"),
            new Motes { FillsParent = true },
            keeper = new ShopKeeper { Anchor = Corner.Bottom, Position = new(-170, 647) },
            new Grid
            {
                Anchor = Corner.Bottom,
                Position = new(0, 392),
                Size = new(712, 488),
                Columns = 2,
                CellSize = new(356, 244),
                Children =
                [
                    stamina = new ShopGoods("icon_stamina", "体力を 満タンに", StaminaRules.HealPrice, OnClickStaminaHeal),
                    capacity = new ShopGoods("icon_unit", "仲間の 枠を ふやす", UnitRules.PlacesPrice, OnClickUnitCapacityIncrease),
                    frame = new ShopGoods("icon_garden", "お庭の 枠を ふやす", GardenRules.FramePrice, OnClickGardenFrame),
                    new ShopGoods("icon_ryo", "両に かえる", price: null, () => PopupManager.Show<PopupShopGameMoneyToBuy>())
                    {
                        Note = $"包み {GameCoinPackStore.product_game.Count}種",
                    },
                ],
            },
            new HeaderUI(),
            new FotterUI(SceneName.Shop),
            new AndroidBackEvent(() => StaticFunctions.NextScene(SceneName.Home)),
        ];
    }

    public static void OpenPopupStaminaHeal()
    {
        // Stamina is brought up to date before the test, so that the choice between the offer and
        // the "full" result rests on the present value.
        UserData.StaminaUpdate();

        if (UserData.IsStaminaMax())
            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Stamina, 0);
        else
            PopupManager.Show<PopupShopHeal>();
    }

    public static void OpenPopupUnitCapacity(Action? bought = null)
    {
        // At the limit the result popup appears in place of the offer, and bought is never called.
        if (UserData.unit_capacity >= UnitRules.MostPlaces)
            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Capacity, UserData.unit_capacity);
        else
            PopupManager.Show<PopupShopUnitCapacityIncrease>().Bought = bought;
    }

    /// <summary>
    /// The limit isn't tested here, as the number of frames isn't known to a static method.
    /// OnClickGardenFrame tests it before it calls this.
    /// </summary>
    public static void OpenPopupGoldfishAddFrame(Action? bought = null) => PopupManager.Show<PopupShopGoldfish>().Bought = bought;

    public override void OnOpenScene() => Run(IEWelcome());

    public override void Update(float seconds)
    {
        var now = (Prime: UserData.currency_prime, Stamina: UserData.stamina, Capacity: UserData.unit_capacity, Frames: frames);

        if (now == shown)
            return;

        // A fall in premium currency is taken as a purchase, whichever popup made it: 500 to 400
        // earns thanks, 400 to 500 doesn't. This must come before shown is overwritten.
        if (isFinished && now.Prime < shown.Prime)
            keeper.Thank();

        shown = now;
        stamina.Note = $"いま {now.Stamina} / {UserData.stamina_max}";
        // Setting IsSoldOut to true also writes the sold-out note, so the usual notes below are
        // written only for cards that are still on sale.
        capacity.IsSoldOut = now.Capacity >= UnitRules.MostPlaces;
        frame.IsSoldOut = frames >= GardenRules.MostFrames;

        if (!capacity.IsSoldOut)
            capacity.Note = $"{now.Capacity} → {now.Capacity + UnitRules.PlacesAPurchase}人";

        if (!frame.IsSoldOut)
            frame.Note = $"{GardenRules.MostFrames}つまで";
    }

    protected override IEnumerator IEInitScene()
    {
        yield return keeper.Load();

        // At the first visit the keeper speaks in a story, and mustn't be there twice.
        keeper.Alpha = Tutorial.GetFlag(Tutorial.MenuID.Shop) ? 1 : 0;
        // A reply without a garden or a list counts as 0 frames, which leaves the frame card on
        // sale.
        yield return StaticAPI.IEGetGoldfishStatus(
            this, GardenStatusMode.OwnPlants, (garden, _) => frames = garden?.List(ReplyKey.List)?.Count ?? 0);
    }

    private static void OnClickStaminaHeal() => OpenPopupStaminaHeal();

    private static void OnClickUnitCapacityIncrease() => OpenPopupUnitCapacity();

    private IEnumerator IEWelcome()
    {
        yield return Tutorial.IEFirstVisit(Tutorial.MenuID.Shop);
        // After a first visit this brings in the keeper, who was hidden with an alpha of 0. On
        // later visits she already stands at 1.
        keeper.FadeTo(1, 0.2f);
    }

    private void OnClickGardenFrame()
    {
        // A sold-out card still takes taps, and answers with the result popup and the number of
        // frames.
        if (frame.IsSoldOut)
            StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Goldfish, frames);
        else
            OpenPopupGoldfishAddFrame(() => frames++);
    }
}
