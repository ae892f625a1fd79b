using System.Collections;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Ui;

namespace Vivevu.Player;

/// <summary>
/// Offers one thing for premium currency: its picture, what the player has and keeps, and a button with the price.
/// The button answers also when the price is too high, since the server decides.
/// </summary>
public abstract class PurchasePopup : ColumnPopup
{
    private readonly BalancePanel balance;
    private readonly Label subtotalCurrencyTxt;
    private readonly Label usedCurrencyTxt;
    private readonly PriceButton decideBtn;

    protected PurchasePopup(string title, string picture)
        : base(title)
    {
        Body.Add(new Node
        {
            Size = new(200, 124),
            Children = [new Sprite("soft_light") { Size = new(320, 230), Tint = Palette.Gold }, new Sprite(picture) { Size = new(120) }],
        });
        Offer = AddText(style: TextStyles.Large);
        buyMessageTxt = AddText();
        balance = Body.Add(new BalancePanel());
        Body.Add(new Node
        {
            Size = new(BodyWidth - 24, 24),
            Children =
            [
                subtotalCurrencyTxt = new Label("", TextStyles.Small) { Anchor = Corner.Left, Pivot = Corner.Left },
                usedCurrencyTxt = new Label("", TextStyles.Small) { Anchor = Corner.Right, Pivot = Corner.Right },
            ],
        });
        Buttons.AddBack("やめる", Close);
        decideBtn = Buttons.Add(new PriceButton("", ButtonTone.Jade, () => CloseThen(OnDecide)) { Name = "decide" });
    }

    public abstract long NeedCurrency { get; }

    /// <summary>For this opening: what an offer calls once the server has sold its thing.</summary>
    public Action? Bought { get; set; }

    /// <summary>What the purchase changes, in a few large words.</summary>
    protected Label Offer { get; }

    protected Label buyMessageTxt { get; }

    /// <summary>Brings the price and the balance up to date.</summary>
    public virtual void SetParmater()
    {
        var (need, left) = (NeedCurrency, UserData.currency_prime - NeedCurrency);

        balance.Show(Currency.Prime, need);
        buyMessageTxt.Text = TextTable.Get("team_stamina_heal_detail");
        subtotalCurrencyTxt.Text = Currency.PrimeParts;
        usedCurrencyTxt.Tint = left < 0 ? Palette.Red : Palette.Plum;
        usedCurrencyTxt.Text = left < 0
            ? TextTable.Get("team_currency_prime") + "が不足しています"
            : TextTable.Get("team_stamina_heal_after_use", left);
        decideBtn.Text = left < 0 ? "購入する" : "OK";
        decideBtn.Price = (Currency.Prime, need);
    }

    /// <summary>Runs when the player has agreed and the popup has closed.</summary>
    protected abstract void OnDecide();

    /// <summary>Sends the purchase from the scene, which outlives the popup.</summary>
    protected static void Send(Func<Node, IEnumerator> call)
    {
        if (SceneInitializeBase.instance is { } scene)
            scene.RunGuarded(call(scene));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetParmater();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Bought = null;
    }
}
