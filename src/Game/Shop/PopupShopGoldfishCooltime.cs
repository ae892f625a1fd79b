using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;

namespace Vivevu.Shop;

/// <summary>Sells the early end of a plant's rest. The price falls with the time that is left, and at its end the popup closes.</summary>
[Template("Shop_GoldFishCooltime")]
public sealed class PopupShopGoldfishCooltime() : PurchasePopup("待ち時間を おわらせる", "icon_clock")
{
    private Func<long>? cooltime;
    private Action? endRest;
    private long shownSeconds;

    public override long NeedCurrency => cooltime is null ? 0 : GardenRules.EndRestPrice(Math.Max(cooltime(), 0));

    /// <param name="cooltime">Tells the seconds of rest that are left.</param>
    /// <param name="endRest">Pays and ends the rest.</param>
    public void Setup(Func<long> cooltime, Action endRest)
    {
        (this.cooltime, this.endRest) = (cooltime, endRest);
        SetParmater();
    }

    /// <summary>A minute that has begun counts as a whole one.</summary>
    public static string TimeText(long seconds)
    {
        var minutes = (seconds / 60) + 1;
        return $"残り  {minutes / 60}時間{minutes % 60:D2}分";
    }

    public override void SetParmater()
    {
        base.SetParmater();
        shownSeconds = cooltime?.Invoke() ?? 0;
        Offer.Text = TimeText(Math.Max(shownSeconds, 0));
    }

    public override void Update(float seconds)
    {
        if (cooltime?.Invoke() is not { } left)
            return;

        if (left <= 0)
            Close();
        else if (left != shownSeconds)
            SetParmater();
    }

    protected override void OnDecide() => endRest?.Invoke();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        (cooltime, endRest) = (null, null);
    }
}
