using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Wire;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>Asks, draws and fetches rates for the gacha's screens, and keeps the answers for the screens that show them.</summary>
public sealed class GachaResources : Singleton<GachaResources>
{
    public enum TutorialId
    {
        Unknown,
        False,
        True,
    }

    /// <summary>Whether the last draw was the tutorial's; unknown until one has begun.</summary>
    public TutorialId tutorial_id { get; private set; }

    /// <summary>The draw that was asked for last.</summary>
    public GachaSelect? Select { get; private set; }

    /// <summary>What the last draw has brought.</summary>
    public IReadOnlyList<GachaPrize> Result { get; private set; } = [];

    public GachaRates Rates { get; private set; } = GachaRates.None;

    /// <summary>Asks the player to confirm a draw, or says that it is too dear.</summary>
    public void Offer(GachaSelect draw)
    {
        if (!draw.CanPay)
        {
            TellShortage(draw);
            return;
        }

        Select = draw;
        PopupManager.Show<PopupGachaCheck>().Setup(() => CallGacha(draw), draw);
    }

    public void CallGachaRate(GachaData gacha) => this.RunGuarded(IECallGachaRate(gacha));

    /// <summary>Shows a page or a banner as soon as it is there; without an image it is only fetched.</summary>
    public void SetSpriteGachaImage(Sprite? image, string bundle)
    {
        image?.Source = AssetBundleManager.spriteLoadingBack;
        AssetBundleManager.instance?.GetAssetBundle(this, image is null ? null : LatePicture.For(image), AB_Category.Gacha, bundle);
    }

    private static void TellShortage(GachaSelect draw)
    {
        if (draw.IsPrimeOnly)
            OpenPopupBoughtPrime();
        else if (draw.Gacha.IsPrime)
            OpenPopupPrime();
        else
            OpenPopupErrorFree();
    }

    private static void OpenPopupErrorFree()
        => PopupManager.instance?.OpenSimple("両が不足しているため\nガチャを回すことができません", "通貨不足", "閉じる");

    private static void OpenPopupPrime() => StaticFunctions.OpenPopupLackCurrency("team_currency_prime_buy");

    private static void OpenPopupBoughtPrime() => PopupManager.instance?.OpenSimple(
        $"{TextTable.Get("team_currency_prime_lack_bought")}\n\n{Currency.PrimeParts}", TextTable.Get("team_currency_prime_buy"), "閉じる");

    private void CallGacha(GachaSelect draw) => this.RunGuarded(IEOnGacha(draw));

    private IEnumerator IEOnGacha(GachaSelect draw)
    {
        tutorial_id = Tutorial.GetFlag(Tutorial.MainID.Gacha) ? TutorialId.False : TutorialId.True;

        if (tutorial_id == TutorialId.True)
            yield return Tutorial.UpdateFlag(this);

        Dictionary<string, object?> reply = [];
        yield return StaticAPI.IEGetGachaDraw(this, draw.Gacha.Id, draw.Gacha.Category, draw.Count, draw.IsPrimeOnly, data => reply = data);

        // The tutorial's draw is refused only where it was made already, and home knows how to go on from there.
        if (reply.ContainsKey(GachaKey.IsOver) && tutorial_id == TutorialId.True)
        {
            SceneInitializeGacha.LeaveFor(SceneName.Home);
            yield break;
        }

        // Every refusal looks the same, but it brings the true balances, and those tell whether it was for the price.
        if (reply.ContainsKey(GachaKey.IsOver) && !draw.CanPay)
        {
            TellShortage(draw);
            yield break;
        }

        if (reply.ContainsKey(GachaKey.IsOver))
        {
            yield return PopupManager.instance?.OpenSimple("ガチャの開催期間が\n過ぎています。\n\nページを更新してください。", "エラー", "OK").Closed;
            SceneInitializeGacha.LeaveFor(SceneName.Gacha);
            yield break;
        }

        Result = GachaPrize.Read(reply);
        SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_01_Effect);
    }

    private IEnumerator IECallGachaRate(GachaData gacha)
    {
        yield return StaticAPI.IEGetGachaRatio(this, gacha.Id, gacha.Category, data => Rates = GachaRates.Read(data));
        SceneInitializeGacha.OpenMenu(SceneInitializeGacha.MenuIndex.Gacha_03_Pickup);
    }
}
