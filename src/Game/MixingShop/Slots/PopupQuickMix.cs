/*
 * Offers to end a mix's wait at a price worked out from the seconds that are left. The opener sets
 * SkipMixAction and calls SetTime, which stores the seconds and redraws the offer; deciding then
 * runs the action.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.MixingShop;

/// <summary>Sells the end of a mix's wait.</summary>
[Template("Gokuraku_QuickMix")]
public sealed class PopupQuickMix() : PurchasePopup(TextTable.Get(TitleKey), "icon_clock")
{
    public const string TitleKey = "gokuraku_quickmix_title";

    private long secondsLeft;

    public Action? SkipMixAction { get; set; }

    public override long NeedCurrency => MixingRules.FinishPrice(secondsLeft);

    /// <summary>Tells that there is nothing left to hurry.</summary>
    public static void OpenPopupQueckEnded()
        => PopupManager.instance?.OpenSimple(TextTable.Get("gokuraku_quickmix_error"), TextTable.Get(TitleKey), "閉じる");

    public void SetTime(long seconds)
    {
        secondsLeft = seconds;
        // Both the text and NeedCurrency follow secondsLeft, so a new time has to be drawn at
        // once.
        SetParmater();
    }

    public override void SetParmater()
    {
        base.SetParmater();
        Offer.Text = $"あと {UnixDatetime.ToCountdown(secondsLeft)} → <color=red>いますぐ</color>";
    }

    protected override void OnDecide() => SkipMixAction?.Invoke();
}
