using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Rules.Features;
using Vivevu.Ui;
using static Vivevu.App.DeliveryDataManager;

namespace Vivevu.MixingShop;

/// <summary>
/// The mixing slots: it fetches them, shows each as it stands, and collects, hurries and buys. It is never switched off,
/// so its routines outlive the screens that begin them.
/// </summary>
public sealed class ItemMixManager : Singleton<ItemMixManager>
{
    private readonly SceneInitializeGokuraku shop;
    private readonly MixScreen mixUI;
    private readonly RecipeListGenerater selectManager;
    private readonly MixMovieLayer movie;
    private MixData[] dataList = MixSlots.Read([], 0);

    public ItemMixManager(SceneInitializeGokuraku shop)
    {
        this.shop = shop;
        Fill();

        Children =
        [
            mixUI = new MixScreen(OnClickBackMain, OnClickGoToHavrest) { IsActive = false },
            selectManager = new RecipeListGenerater(this) { IsActive = false },
            movie = new MixMovieLayer(),
        ];
    }

    /// <summary>The slot that the player acted on last.</summary>
    public int tempNum { get; private set; }

    public MixData selectMixData => dataList[tempNum];

    public IEnumerator IELoad() => mixUI.Host.Load();

    /// <summary>For each slot the Unix time at which it will be done; 0 where nothing is mixing.</summary>
    public long[] GetTimes()
        => [.. dataList.Select(mix => mix is { status: MixStatus.Mixing, time: > 0 } ? mix.End.ToUnixTimeSeconds() : 0)];

    /// <summary>Tells the reminders that a slot will be done at another time, or with 0 that it has nothing to finish.</summary>
    public void Remind(int slot, long end)
    {
        var times = GetTimes();
        times[slot] = end;
        NotificationManager.instance?.ReserveGokuraku(times);
    }

    public void OnClickItemMix() => this.RunGuarded(IEBuild());

    /// <summary>Fetches the slots and shows them, in place of the front or the recipes.</summary>
    public IEnumerator IEBuild()
    {
        yield return StaticAPI.IEGetGokurakuPreps(this, rows => dataList = MixSlots.Read(rows, UnixDatetime.Now));
        NotificationManager.instance?.ReserveGokuraku(GetTimes());

        shop.mainUI.IsActive = false;
        OnClickListClose();
        DeliveryDataManager.instance?.SetMixData(dataList);
        StateCheck();
    }

    public void OnClickListClose()
    {
        selectManager.IsActive = false;
        mixUI.ShowPeaches();
        mixUI.IsActive = true;
    }

    public void OnClickGoToHavrest() => shop.Pickup.OnClickItemPickup(covered: Hide);

    /// <summary>A slot's countdown has ended.</summary>
    public void MixComplete(int slotNum) => SetStatus(slotNum, MixStatus.Done);

    public void FinishAtOnce(int slotNum) => this.RunGuarded(IECallAPIImmediate(slotNum));

    public IEnumerator IEPurchaseMixFrame()
    {
        var isBought = false;
        yield return StaticAPI.IEGokurakuPurchaseFrame(this, result => isBought = result);

        if (!isBought)
            yield break;

        yield return IEBuild();
        StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.MixFrame, 0);
    }

    public static void OpenMixError() => StaticFunctions.CommonError();

    private void OnClickBackMain()
    {
        Hide();
        shop.GokuManager.SetMixNotice(Has(MixStatus.Done));
        shop.mainUI.IsActive = true;
    }

    private void Hide()
    {
        foreach (var frame in mixUI.Slots)
            frame.Clear();

        mixUI.IsActive = selectManager.IsActive = false;
    }

    private bool Has(MixStatus status) => dataList.Any(mix => mix.status == status);

    private void StateCheck()
    {
        for (var slot = 0; slot < dataList.Length; slot++)
            ShowSlot(slot);

        mixUI.Host.StartCharaTalk(Has(MixStatus.Done), Has(MixStatus.Mixing), Enumerable.Range(0, dataList.Length).Any(ShowsLock));
    }

    private bool ShowsLock(int slot) => dataList[slot].status == MixStatus.Empty && MixSlots.IsLocked(slot);

    private void ShowSlot(int slot) => mixUI.Slots[slot].Show(dataList[slot].status switch
    {
        MixStatus.Mixing => new MixTimeManager(this, slot, dataList[slot]),
        MixStatus.Done => MixItemTextSet.Done(dataList[slot], () => OnClickComplete(slot)),
        _ when ShowsLock(slot) => MixItemTextSet.Locked(() => PopupManager.Show<PopupMixPurchase>()),
        _ => MixItemTextSet.Empty(() => OnClickSelect(slot)),
    }, ShowsLock(slot));

    private void SetStatus(int slot, MixStatus status)
    {
        dataList[slot] = dataList[slot] with { status = status };
        DeliveryDataManager.instance?.SetMixData(dataList);
        ShowSlot(slot);
    }

    private void OnClickSelect(int slotNum)
    {
        tempNum = slotNum;

        this.RunGuarded(shop.IERecipeList(recipes =>
        {
            if (recipes.Count == 0)
            {
                PopupManager.instance?.OpenSimple("レシピはありません", "調合", "閉じる");
                return;
            }

            mixUI.IsActive = false;
            selectManager.SetRecipes(recipes);
        }));
    }

    private void OnClickComplete(int completeNum)
    {
        tempNum = completeNum;
        this.RunGuarded(IECollect(completeNum));
    }

    private IEnumerator IECollect(int slot)
    {
        var isCollected = false;
        yield return StaticAPI.IEDeleteGokurakuPreps(this, dataList[slot].listId, result => isCollected = result);

        if (!isCollected)
        {
            OpenMixError();
            yield break;
        }

        Remind(slot, 0);
        yield return shop.IERecipeList();
        Run(IEPresent(slot, rebuilds: false));
    }

    private IEnumerator IECallAPIImmediate(int slot)
    {
        tempNum = slot;
        var code = MixFinishCode.Unknown;
        yield return StaticAPI.IEImmediateGokurakuPreps(this, dataList[slot].listId, result => code = result);

        switch (code)
        {
            case MixFinishCode.Done:
                Remind(slot, 0);
                Run(IEPresent(slot, rebuilds: true));
                break;
            case MixFinishCode.TooPoor:
                StaticFunctions.OpenPopupLackCurrency(PopupQuickMix.TitleKey);
                break;
            case MixFinishCode.DoneAlready:
                PopupQuickMix.OpenPopupQueckEnded();
                break;
            default:
                OpenMixError();
                break;
        }
    }

    /// <summary>Runs outside of a guard, since the movie covers the screen itself and its skip button must work.</summary>
    private IEnumerator IEPresent(int slot, bool rebuilds)
    {
        yield return movie.ItemGetAnim(dataList[slot].Product, covered: () => SetStatus(slot, MixStatus.Empty));

        if (rebuilds)
            OnClickItemMix();

        // The popup reads the product now, before the rebuild's reply wipes the slot's record.
        PopupManager.Show<PopupItemGet>().ItemGet(slot);
    }
}
