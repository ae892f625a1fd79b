/*
 * Puts two choices to the player and leaves their work to the caller. The buttons are built before
 * the callbacks are known, so Setup must follow the constructor; a tap then hands the chosen
 * callback to CloseThen.
 */
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.Garden;

/// <summary>Offers to revive a withered plant, or to exchange it for an item and a new fry.</summary>
[Template("Goldfish_Recovery")]
public sealed class PopupGoldfishRecovery : ColumnPopup
{
    private readonly BalancePanel balance;
    private Action? revive;
    private Action? exchange;

    public PopupGoldfishRecovery()
        : base("金魚草の 復活", hasClose: true)
    {
        AddText("復活させると、育った すがたの まま\n元気に なります。");
        AddText("交換すると この子とは お別れです。\n肥やしと 新しい 稚魚が もらえます。", TextStyles.Note);
        balance = Body.Add(new BalancePanel());
        Buttons.AddDecisive("交換する", ButtonTone.Indigo, OnClickExchange);
        Buttons.Add(new PriceButton("復活", ButtonTone.Red, OnClickRecovery) { Price = (Currency.Prime, GardenRules.RevivePrice) });
    }

    public void Setup(Action recovery, Action exchanging)
    {
        (revive, exchange) = (recovery, exchanging);
        // The balance is shown against the same constant that prices the button, so the two agree.
        balance.Show(Currency.Prime, GardenRules.RevivePrice);
    }

    private void OnClickRecovery() => CloseThen(revive);

    private void OnClickExchange() => CloseThen(exchange);
}
