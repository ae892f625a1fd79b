/*
 * Shows the footer of the exchange list and passes its two buttons on to whoever called
 * SetCallback. It doesn't count the picks itself: the owner must call BtnUpdate whenever the
 * selection changes. Enabling it runs the first-visit tutorial routine for this menu.
 */
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Units;

/// <summary>Below the exchange list: how many units are picked, and the buttons to drop or to exchange them.</summary>
public sealed class UnitExchange : Sprite
{
    public const float Height = 140;

    private readonly Label picked;
    private readonly GameButton resetBtn;
    private readonly GameButton exchangeBtn;
    /// <summary>
    /// Both stay null until SetCallback, and a tap before that does nothing.
    /// </summary>
    private Action? callbackReset;
    private Action? callbackExchange;

    public UnitExchange()
        : base("sheet")
    {
        Placing.LayOnFooter(this, Height);
        Children =
        [
            Placing.Text("えらんだ 仲間", TextStyles.Note, 56, 44, 220),
            picked = Placing.Text("", TextStyles.Large, 56, 88, 220),
            resetBtn = new GameButton("リセット", ButtonTone.Cream, OnResetBtn) { Size = new(190, 84) }.At(378, 72),
            exchangeBtn = new GameButton("交換する", ButtonTone.Red, OnExchangeBtn) { Size = new(276, 100) }.At(622, 72),
        ];
        // Starts with nothing picked, so both buttons are disabled from the beginning.
        BtnUpdate(0);
    }

    public void SetCallback(Action reset, Action exchange) => (callbackReset, callbackExchange) = (reset, exchange);

    public void OnResetBtn() => callbackReset?.Invoke();

    public void OnExchangeBtn() => callbackExchange?.Invoke();

    public void BtnUpdate(int count)
    {
        picked.Text = $"<color=red>{count}</color> / {UnitRules.MostExchanged}";
        // One picked unit is enough for both buttons; the upper limit is displayed but not
        // enforced here.
        resetBtn.IsEnabled = exchangeBtn.IsEnabled = count > 0;
    }

    protected override void OnEnabled() => Run(Tutorial.IEFirstVisit(Tutorial.MenuID.UnitChangeItem));
}
