/*
 * Runs the exchange screen from loading its offers to handing over a reward. ListInit fetches the
 * offers through SetExchangeList and fills the list, and a row's button starts IEAsk, which waits
 * for the confirm popup. An agreed count goes on to IEExchange, and a success to IEReceive, which
 * fetches the player anew, plays the effect, shows the result and runs ListInit again under a
 * black cover. ExchangeDatas keeps the latest reply, from which LeaveIfEmpty decides whether the
 * player is sent back to the event's top, so it belongs after ListInit.
 */
using System.Collections;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets;
using Vivevu.Assets.Sound;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Events;

/// <summary>The shop of the drop exchange, where the event's items become rewards.</summary>
public sealed class EventExchange : Node
{
    private const string effRes = "ev_eff_drop_exchange";

    private readonly EventTable.EventData data;
    private readonly Action returnTop;
    private readonly ScrollColumn ExchangeList;

    // Lies behind both popups and the effect between them, so that nothing lights up on the way from one to the next.
    private readonly Panel shade;

    // None when the server has refused the list.
    private ExchangeData[]? ExchangeDatas;

    public EventExchange(EventTable.EventData data, Action returnTop)
    {
        (this.data, this.returnTop) = (data, returnTop);
        Fill();

        var frame = Add(new ListFrame("交換所", returnTop) { Heading = "おとしもの" });
        // Unused slots, with an id of 0 or less, are dropped here only. ExchangeData.Read gets the
        // whole array, because a slot's position there picks the key of its amount.
        frame.Tools.Add(new EventItemPurses([.. data.event_item_ids.Where(id => id > 0)], width: 500));
        ExchangeList = frame.AddRows();
        shade = Add(new Panel { Name = "Base", FillsParent = true, Tint = Palette.Night * 0.6f, Alpha = 0 });
    }

    /// <summary>Fetches the offers and lists those that are left.</summary>
    public IEnumerator ListInit()
    {
        // The effect's bundle comes first, since IEEffect makes its motion from it.
        yield return AssetBundleManager.instance!.IECachAssetBundle(null, AB_Category.Main, effRes);
        yield return StaticAPI.IEGetExchangeList(this, SetExchangeList);
        // A refused list shows as no rows; the null itself stays in ExchangeDatas for
        // LeaveIfEmpty.
        ExchangeList.Show((ExchangeDatas ?? []).Select(RowOf));
    }

    /// <summary>
    /// Null and an empty array mean different things: null is a refusal, empty means that no offer
    /// of this event can still be taken.
    /// </summary>
    public void SetExchangeList(List<object?>? rows) => ExchangeDatas = rows is null ? null : ExchangeData.Read(rows, data);

    public void PopupExchangeConfirm(ExchangeData offer) => this.RunGuarded(IEAsk(offer));

    public void LeaveIfEmpty()
    {
        if (ExchangeDatas is null)
            Leave("エラーが発生しました", "エラー");
        else if (ExchangeDatas.Length == 0)
            Leave("交換できるアイテムがありません", "交換所", "閉じる");
    }

    protected override void OnEnabled() => SoundManager.PlayBgm(BGM_PACK00.Cue.BGM29_UI_GACHA);

    private EventExchangeItemFrame RowOf(ExchangeData offer) => new EventExchangeItemFrame().Show(offer, () => PopupExchangeConfirm(offer));

    private void Leave(string reason, string title = "交換失敗", string button = "確認")
        => PopupManager.instance!.OpenSimple($"{reason}\n\nイベントトップへ戻ります", title, button, closeAction: returnTop);

    private IEnumerator IEAsk(ExchangeData offer)
    {
        var popup = PopupManager.Show<PopupEventExchangeConfirm>(isSrcShadow: false);
        popup.Setup(offer);
        popup.Declined = () => shade.FadeTo(0, 0.15f);
        shade.FadeTo(1, 0.15f);
        yield return popup.Closed;

        // num stays 0 unless the player has agreed, so declining sends no request. In that case
        // Declined has already begun the shade's fade while the popup was going.
        if (popup.num > 0)
            yield return IEExchange(offer, popup.num);

        shade.FadeTo(0, 0.15f);
    }

    private IEnumerator IEExchange(ExchangeData offer, int num)
    {
        var code = EventExchangeCode.Done;
        yield return StaticAPI.IEExchange(this, offer.ExchangeId, num, result => code = result);

        switch (code)
        {
            case EventExchangeCode.Done:
                // The reward counts one exchange, so it is multiplied by the times taken: 5 a
                // time, taken 3 times, gives 15.
                yield return IEReceive(offer.Reward with { Count = offer.Reward.Count * num });
                break;
            case EventExchangeCode.TooFew:
                Leave("交換に必要なアイテムが\n不足しています");
                break;
            case EventExchangeCode.UsedUp:
                Leave("この報酬との交換は\nこれ以上できません");
                break;
            default:
                StaticFunctions.CommonError();
                break;
        }
    }

    private IEnumerator IEReceive(RewardItem reward)
    {
        // Owned is worked out at each reading, so it has to be read before the player is fetched
        // anew. With 990 before, 999 after and a reward of 15, only 9 have arrived, and isPartLeft
        // becomes true.
        var before = reward.Owned;

        // A reward can be money or a unit as well as an item, so all of the player is fetched anew.
        yield return StaticAPI.IEMypageMaster(this);
        var isPartLeft = reward.Owned - before < reward.Count;
        yield return IEEffect(reward);

        var popup = PopupManager.Show<PopupEventExchangeResult>(isSrcShadow: false);
        popup.Setup(reward, isPartLeft);
        yield return popup.Closed;

        var cover = SequenceManager.instance!.fadeUI;
        yield return cover.IEFade(true, Color.Black);
        // Cleared while the cover is black, so the list isn't seen to brighten. The scroll
        // position is taken before ListInit replaces the rows, and put back once they are there.
        shade.Alpha = 0;
        var place = new KeptScroll(ExchangeList);
        yield return ListInit();
        place.Restore(ExchangeList);
        yield return cover.IEFade(false, Color.Black);
        LeaveIfEmpty();
    }

    /// <summary>
    /// Plays the effect on the shade and returns when its motion is complete. The two fades at the
    /// end aren't waited for: effect and icon each destroy themselves while the result popup is
    /// already opening.
    /// </summary>
    private IEnumerator IEEffect(RewardItem reward)
    {
        var effect = shade.Add(Motions.Shared.Make(effRes));
        var icon = shade.Add(new RewardIcon(220) { Name = "aitemu", Scale = Vector2.Zero });
        icon.Show(reward);
        icon.ScaleTo(1, 0.4f, Ease.OutBack).Delayed(0.55f);

        yield return Wait.Seconds(0.2f);
        SoundManager.PlaySe(SE_PACK01.Cue.ADV_JAAN);
        yield return Wait.Until(() => effect.Progress >= 1);
        effect.FadeTo(0, 0.15f).Then(effect.Destroy);
        icon.FadeTo(0, 0.15f).Then(icon.Destroy);
    }
}
