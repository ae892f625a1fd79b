using System.Globalization;
using Vivevu.Api;
using Vivevu.App;
using Vivevu.Assets.Tables;
using Vivevu.Engine;
using Vivevu.Player;
using Vivevu.Rules.Features;
using Vivevu.Ui;

namespace Vivevu.StageSelect;

/// <summary>Offers to fill the stamina for フェンディア when it is too low for a play.</summary>
[Template("Caution_Stamina")]
public sealed class PopupCautionStamina : PaperPopup
{
    private readonly Label primeText;
    private readonly Label useText;
    private readonly Label totalText;
    private Action? closeAction;

    public PopupCautionStamina()
        : base("体力が たりません", height: 600)
    {
        Paper.Add(new Sprite("icon_stamina") { Anchor = Corner.Top, Position = new(0, -124), Size = new(112) });
        Paper.Add(new Label("フェンディアを つかって\n体力を 満タンに しますか？", 29) { Anchor = Corner.Top, Position = new(0, -226), Tint = Palette.Plum });
        Paper.Add(new Sprite("panel_violet")
        {
            Anchor = Corner.Top,
            Position = new(0, -338),
            Size = new(560, 104),
            Children =
            [
                new Sprite("icon_gem") { Anchor = Corner.Left, Position = new(64, 0), Size = new(72) },
                new Label("もっている数", 20) { Position = new(-70, 26), Tint = Palette.Gold },
                primeText = new Label("", 38) { Name = "primeText", Position = new(-70, -12), Outline = Palette.Ink },
                new Label("つかう数", 20) { Position = new(150, 26), Tint = Palette.Gold },
                useText = new Label($"{StaminaRules.HealPrice}", 38) { Name = "useText", Position = new(150, -12), Outline = Palette.Ink },
            ],
        });
        Paper.Add(totalText = new Label("", 21) { Anchor = Corner.Top, Position = new(0, -414), Tint = Palette.Plum });
        Paper.Add(new GameButton("やめる", ButtonTone.Cream, Close) { Anchor = Corner.Bottom, Position = new(-152, 104), Size = new(264, 92) });
        Paper.Add(new GameButton("回復する", ButtonTone.Gold, OnRecaveryStamina) { Anchor = Corner.Bottom, Position = new(152, 104), Size = new(264, 92) });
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
        primeText.Text = UserData.currency_prime.ToString(CultureInfo.InvariantCulture);
        totalText.Text = TextTable.Get("team_currency_have", UserData.currency_prime_buy, UserData.currency_prime_free);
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
