/*
 * Asks the player to confirm a draw before it is made. The constructor builds the texts, the
 * balance and the buttons once; Setup must then fill them from a GachaSelect and keep the action
 * to run. OK closes the popup and hands that action to CloseThen, while the back button only
 * closes.
 */
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Ui;

namespace Vivevu.Gacha;

/// <summary>The question before every draw, with its price and what is left after it.</summary>
[Template("Gacha_Check")]
public sealed class PopupGachaCheck : ColumnPopup
{
    private readonly Label labelText;
    private readonly BalancePanel balance;
    private readonly Label labelPrimeAll;
    private readonly PriceButton ok;
    private Action? okAct;

    public PopupGachaCheck()
        : base("ガチャ")
    {
        labelText = AddText();
        balance = Body.Add(new BalancePanel());
        labelPrimeAll = AddText(style: TextStyles.Note);
        Buttons.AddBack("やめる", Close);
        ok = Buttons.Add(new PriceButton("OK", ButtonTone.Red, OnButtonOk) { Name = "draw" });
    }

    /// <param name="okAction">Runs after the popup has closed.</param>
    /// <param name="draw">What is offered.</param>
    public void Setup(Action okAction, GachaSelect draw)
    {
        // The word depends on the gacha alone, so an IsPrimeOnly draw reads the same here as a
        // usual one; the title tells them apart.
        var currency = TextTable.Get(draw.Gacha.IsPrime ? "team_currency_prime" : "team_currency_game");

        okAct = okAction;
        Title = draw.IsPrimeOnly ? "有償ガチャ" : "有償<size=28>(無償)</size>ガチャ";
        labelText.Text = $"{currency}を消費して\nガチャを実行します。\n\nよろしいですか？";
        balance.Show(draw.Currency, draw.Price);
        (labelPrimeAll.IsActive, labelPrimeAll.Text) = (draw.Gacha.IsPrime, Currency.PrimeParts);
        ok.Price = (draw.Currency, draw.Price);
    }

    public void OnButtonOk() => CloseThen(okAct);

    protected override void OnOpened()
    {
        // Until the tutorial's gacha flag is set, the pointer guides the player to OK.
        if (!Tutorial.GetFlag(Tutorial.MainID.Gacha))
            Tutorial.PointWithin(ok);
    }
}
