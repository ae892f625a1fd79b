using Vivevu.Api;
using Vivevu.App;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Offers to fill the stamina for フェンディア when it is too low for a play.</summary>
[Template("Caution_Stamina")]
public sealed class PopupCautionStamina : ColumnPopup
{
    private readonly BalancePanel balance;
    private readonly Label totalText;
    private Action? closeAction;

    public PopupCautionStamina()
        : base("体力が たりません")
    {
        Body.Add(new Sprite("icon_stamina") { Size = new(112) });
        AddText("フェンディアを つかって\n体力を 満タンに しますか？");
        balance = Body.Add(new BalancePanel());
        totalText = AddText(style: TextStyles.Note);
        Buttons.AddBack("やめる", Close);
        Buttons.Add(new PriceButton("回復する", ButtonTone.Gold, OnRecaveryStamina) { Price = (Currency.Prime, StaminaRules.HealPrice) });
    }

    /// <summary>What happens when the popup closes this time without having healed.</summary>
    public void SetCloseAction(Action? action) => closeAction = action;

    public void OnRecaveryStamina()
    {
        closeAction = null;
        CloseThen(Heal);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        balance.Show(Currency.Prime, StaminaRules.HealPrice);
        totalText.Text = Currency.PrimeParts;
    }

    protected override void OnClosed()
    {
        base.OnClosed();

        // The popup is reused, and the next opener may not set an action of its own.
        var action = closeAction;
        closeAction = null;
        action?.Invoke();
    }

    private static void Heal()
    {
        if (SceneInitializeBase.instance is { } scene)
            scene.RunGuarded(StaticAPI.IEStaminaHeal(scene, isShop: false, OnHealed));
    }

    private static void OnHealed(StaminaHealCode code)
    {
        switch (code)
        {
            case StaminaHealCode.Done:
                StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Stamina, 1);
                break;
            case StaminaHealCode.AlreadyFull:
                StaticFunctions.OpenPopupShopResult(StaticFunctions.ShopResultPopupType.Stamina, 0);
                break;
            case StaminaHealCode.TooPoor:
                StaticFunctions.OpenPopupLackCurrency("team_stamina_heal", () => PopupManager.Show<PopupCautionStamina>());
                break;
        }
    }
}
